import { configuracoes } from '@/accounts/configuracoes.textos';
import { consentPendingBanner } from '@/accounts/consentPendingBanner.textos';
import { conta } from '@/accounts/conta.textos';
import { googleSignInButton } from '@/accounts/googleSignInButton.textos';
import { home } from '@/accounts/home.textos';
import { medicaoLembrete } from '@/accounts/medicaoLembrete.textos';
import { onboarding } from '@/accounts/onboarding.textos';
import { orphanRepairBanner } from '@/accounts/orphanRepairBanner.textos';
import { perfil } from '@/accounts/perfil.textos';
import { perfilTreinador } from '@/accounts/perfilTreinador.textos';
import { pessoal } from '@/accounts/pessoal.textos';
import { secretaria } from '@/accounts/secretaria.textos';
import { seguranca } from '@/accounts/seguranca.textos';
import { supportAccessBanner } from '@/accounts/supportAccessBanner.textos';
import { verificacao } from '@/accounts/verificacao.textos';
import { atleta } from '@/athletes/atleta.textos';
import { atletasNoTelefone } from '@/athletes/atletasNoTelefone.textos';
import { dados } from '@/athletes/dados.textos';
import { exercicioEdit } from '@/catalogue/exercicioEdit.textos';
import { exercicios } from '@/catalogue/exercicios.textos';
import { subscricao } from '@/club/subscricao.textos';
import { catalog } from '@/drills/catalog.textos';
import { drillGoNoGo } from '@/drills/drillGoNoGo.textos';
import { drillReacaoSimples } from '@/drills/drillReacaoSimples.textos';
import { drillSimon } from '@/drills/drillSimon.textos';
import { drillsIndex } from '@/drills/drillsIndex.textos';
import { global } from '@/drills/global.textos';
import { rankings } from '@/drills/rankings.textos';
import { diaDeJogo } from '@/matches/diaDeJogo.textos';
import { datePicker } from '@/ui/datePicker.textos';
import { evolucaoChart } from '@/ui/evolucaoChart.textos';
import { searchField } from '@/ui/searchField.textos';
import { bioLock } from './bioLock.textos';
import { common } from './common.textos';
import { emConstrucao } from './emConstrucao.textos';
import { rotas } from './rotas.textos';

/** Every dictionary of the app by its namespace, which is the first half of each key. */
export const DICIONARIOS = {
  atleta,
  atletasNoTelefone,
  bioLock,
  catalog,
  common,
  configuracoes,
  consentPendingBanner,
  conta,
  dados,
  datePicker,
  diaDeJogo,
  drillGoNoGo,
  drillReacaoSimples,
  drillSimon,
  drillsIndex,
  emConstrucao,
  evolucaoChart,
  exercicioEdit,
  exercicios,
  global,
  googleSignInButton,
  home,
  medicaoLembrete,
  onboarding,
  orphanRepairBanner,
  perfil,
  perfilTreinador,
  pessoal,
  rankings,
  rotas,
  searchField,
  secretaria,
  seguranca,
  subscricao,
  supportAccessBanner,
  verificacao,
} as const;

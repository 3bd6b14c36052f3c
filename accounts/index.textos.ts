import { configuracoes } from './configuracoes/configuracoes.textos';
import { conta } from './conta/conta.textos';
import { googleSignInButton } from './conta/googleSignInButton.textos';
import { medicaoLembrete } from './faixas/medicaoLembrete.textos';
import { orphanRepairBanner } from './faixas/orphanRepairBanner.textos';
import { supportAccessBanner } from './faixas/supportAccessBanner.textos';
import { home } from './home/home.textos';
import { onboarding } from './onboarding/onboarding.textos';
import { perfil } from './perfil/perfil.textos';
import { perfilTreinador } from './perfilTreinador/perfilTreinador.textos';
import { seguranca } from './seguranca/seguranca.textos';
import { verificacao } from './verificacao/verificacao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  configuracoes,
  conta,
  googleSignInButton,
  home,
  medicaoLembrete,
  onboarding,
  orphanRepairBanner,
  perfil,
  perfilTreinador,
  seguranca,
  supportAccessBanner,
  verificacao,
} as const;

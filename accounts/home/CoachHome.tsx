import { EscolarEntradaTreinador, usePlantelAPostos } from '@/athletes';
import { apiCoachLinks } from '@/data/api';
import { PRODUTO } from '@/data/produto';
import { levarJogos } from '@/matches';
import { buscarTreinos } from '@/sessions';
import { useCarregar } from '@/shell/carregar';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { HeroCard, Pilha } from '@/ui';
import { faixasDaConta } from '../faixas/faixasDaConta';
import { type Atalho, Atalhos } from './Atalhos';
import { JogosPorEnviar } from './JogosPorEnviar';
import { Moldura } from './Moldura';
import { PessoalEntradas } from './PessoalEntradas';
import type { PropsDaHome } from './regras';

const LARGOS: readonly Atalho[] = [
  { icon: 'clipboard-list', titulo: 'home.prancheta', rota: 'prancheta' },
  { icon: 'calendar', titulo: 'home.calendario', rota: 'calendario' },
  { icon: 'shield-check', titulo: 'home.clube', rota: 'clube' },
];

export function CoachHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { dados } = useCarregar(['ligacoes-do-treinador'], ({ token }) => apiCoachLinks(token));
  usePlantelAPostos();
  useCarregar(['atribuidosParaOCampo'], ({ token }) => buscarTreinos('coach', token), { semPressa: true });
  useCarregar(['jogosParaOCampo'], ({ token }) => levarJogos(token), {
    semPressa: true,
    quando: PRODUTO.registoDeJogo,
  });
  useEcrasAPostos(['drills/index']);
  const pedidos = dados?.links.filter((l) => l.status === 'pendente').length;
  const grelha: Atalho[] = [
    { icon: 'clipboard-list', titulo: 'home.treinos', rota: 'sessoes' },
    { icon: 'users', titulo: 'home.atletas', rota: 'atletas', badge: pedidos },
    { icon: 'chart-line', titulo: 'home.desempenho', rota: 'avaliacoes' },
    { icon: 'video', titulo: 'home.analise', rota: 'analises' },
  ];
  const faixas = { ...faixasDaConta(agora), jogos: PRODUTO.registoDeJogo && <JogosPorEnviar /> };

  return (
    <Moldura nome={nome} agora={agora} papel="home.roleTreinador" nomeInteiro faixas={faixas}>
      <HeroCard
        eyebrow={t('home.coachEyebrow')}
        title={t('home.coachHeroTitle')}
        subtitle={t('home.coachHeroSub')}
        onPress={() => abrir('drills/index')}
      />
      <Pilha gap={12}>
        <Atalhos atalhos={grelha} />
        <Atalhos largos atalhos={LARGOS} />
        <EscolarEntradaTreinador />
        <PessoalEntradas />
      </Pilha>
    </Moldura>
  );
}

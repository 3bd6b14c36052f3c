import { useState } from 'react';
import { hoje } from '@/data/dias';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { useTheme } from '@/shell/tema';
import {
  Aviso,
  BackHeader,
  Badge,
  Carregado,
  Cartao,
  Escolha,
  FalhaAoRecarregar,
  Fila,
  Label,
  Lista,
  Pilha,
  Screen,
  SemLogin,
  SemRegistos,
  Separador,
  Text,
} from '@/ui';
import { dataLocal, diaMes } from '@/ui/datas';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { type EvolucaoDoDrill, evolucaoDoDrill, PERIODOS, type PeriodoId, type PontoDaEvolucao } from '../estatisticas';
import { Nota } from '../Nota';
import { type JanelaCrescimento, janelaParaIndices } from './crescimento';
import { EvoChart } from './EvoChart';
import { Filtros } from './Filtros';
import { lerEvolucao } from './leituras';
import { IconeDoDrill, Stat } from './pecas';
import { COR_DO_ESTIRAO, COR_DO_RECORDE, dataCurta, drillLabel, type Escolhido, filtroDe, fmtPontos } from './regras';

/** How one athlete's results in one drill have moved, for the athlete or for a coach. */
export function DrillEvolucao() {
  const { t } = useI18n();
  const { drill = '', atletaId, atletaNome } = useParametros('drill-evolucao');
  const [periodo, setPeriodo] = useState<PeriodoId>('3m');
  const [escolhido, setEscolhido] = useState<Escolhido>({});
  const carga = useCarregar(['evolucao', drill, atletaId], ({ user }) => lerEvolucao(user.id, drill, atletaId), {
    local: true,
  });
  useSincronizarAoFocar(carga.recarregar);

  const resultados = carga.dados?.resultados ?? [];
  const filtro = filtroDe(resultados, drill, escolhido);
  const evolucao = evolucaoDoDrill(resultados, drill, periodo, { levelId: filtro.nivel?.id, speed: filtro.speed });
  const sessoes = evolucao?.pontos.toReversed() ?? [];

  const cabecalho = (
    <BackHeader
      title={drillLabel(drill)}
      subtitle={atletaNome ? t('drillEvolucao.evolucaoDe', { nome: atletaNome }) : t('drillEvolucao.aTuaEvolucao')}
      inicio={<IconeDoDrill drill={drill} alfa={0x22 / 255} />}
    />
  );
  const topo = (
    <Pilha gap={14}>
      <Filtros filtro={filtro} escolher={(novo) => setEscolhido((antes) => ({ ...antes, ...novo }))} />
      <Escolha
        enche
        minWidth={39}
        label={t('drillEvolucao.periodo')}
        opcoes={PERIODOS.map(({ id, label }) => ({ value: id, label }))}
        value={periodo}
        onChange={setPeriodo}
      />
      {carga.dados && <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />}
      <Carregado carga={carga} semLogin={t('drillEvolucao.loginAtleta')}>
        {(dados) => {
          if (!dados) {
            return (
              <SemRegistos>
                <SemLogin texto={t('drillEvolucao.loginAtleta')} />
              </SemRegistos>
            );
          }
          if (!evolucao?.pontos.length) return <Aviso texto={t('drillEvolucao.semRegistos')} />;
          return <Periodo drill={drill} evolucao={evolucao} estirao={dados.janela} />;
        }}
      </Carregado>
    </Pilha>
  );
  return (
    <Screen scroll={false}>
      <Lista
        data={sessoes}
        renderItem={({ item }) => <Sessao drill={drill} ponto={item} />}
        cabecalho={cabecalho}
        topo={topo}
        ItemSeparatorComponent={Separador}
        windowSize={5}
      />
      {/* Catches a tap on a period that has just moved: the levels come with the results, and stand above. */}
      <ResguardoAoMudar de={carga.estado} />
    </Screen>
  );
}

interface PeriodoProps {
  drill: string;
  evolucao: EvolucaoDoDrill;
  estirao: JanelaCrescimento | null;
}

function Periodo({ drill, evolucao: { pontos, melhor, media, ultima, asc }, estirao }: PeriodoProps) {
  const { t } = useI18n();
  const curva = pontos.filter(({ semToque }) => !semToque);
  const datas = curva.map(({ data }) => data);
  const banda = janelaParaIndices(datas, estirao);
  return (
    <Pilha gap={12}>
      <Cartao gap={14} testID="resumo-da-evolucao">
        <Fila quebra style={{ alignItems: 'flex-start' }}>
          <Stat label={t('drillEvolucao.melhor')} value={fmtPontos(drill, melhor)} color="accent" />
          <Stat label={t('drillEvolucao.media')} value={fmtPontos(drill, media)} color="text" />
          <Stat label={t('drillEvolucao.ultima')} value={fmtPontos(drill, ultima)} color={COR_DO_RECORDE} />
        </Fila>
        {asc && (
          <Text letra="detalhe" centro>
            {t('drillEvolucao.menorMelhor')}
          </Text>
        )}
        <EvoChart pontos={curva} best={melhor} banda={banda} />
      </Cartao>
      {banda && (
        <Cartao cor={COR_DO_ESTIRAO} style={{ padding: 12 }}>
          <Nota cor={COR_DO_ESTIRAO} texto={t('drillEvolucao.crescimentoNota')} />
        </Cartao>
      )}
      <Label style={{ marginBottom: 0 }}>{t('drillEvolucao.sessoes')}</Label>
    </Pilha>
  );
}

function Sessao({ drill, ponto: { data, valor, recorde } }: { drill: string; ponto: PontoDaEvolucao }) {
  const { t } = useI18n();
  const { letra } = useTheme();
  const desteAno = dataLocal(data).startsWith(hoje().slice(0, 4));
  return (
    <Fila accessible gap={12} testID="sessao-do-drill" style={{ minHeight: 42 }}>
      <Text letra="nota" style={{ minWidth: 58 * letra }}>
        {desteAno ? diaMes(data) : dataCurta(data)}
      </Text>
      <Text letra="forte" cor={recorde ? 'accent' : 'text'} style={{ flex: 1 }}>
        {fmtPontos(drill, valor)}
      </Text>
      {recorde && <Badge cor={COR_DO_RECORDE} label={t('drillEvolucao.recorde')} style={{ alignSelf: 'center' }} />}
    </Fila>
  );
}

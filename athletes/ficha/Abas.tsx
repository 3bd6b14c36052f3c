import { useState } from 'react';
import type { Medicao } from '@/data/tipos';
import type { DrillId } from '@/drills';
import { recarregarAVista } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Escolha, Pilha } from '@/ui';
import { Avaliacoes } from './Avaliacoes';
import { Corpo } from './Corpo';
import { Desempenho } from './Desempenho';
import { Diario } from './Diario';
import type { DadosDaFicha } from './lerFicha';
import { useConvite } from './useConvite';

const ABAS = [
  { value: 'corpo', texto: 'atleta.tabBody', privada: true },
  { value: 'desemp', texto: 'atleta.tabPerformance', privada: false },
  { value: 'aval', texto: 'atleta.tabAssessments', privada: false },
  { value: 'diario', texto: 'atleta.tabDiary', privada: true },
] as const;
type Aba = (typeof ABAS)[number]['value'];

/** The file's lower half. What is typed or chosen in a tab is kept here, so that it outlasts a look at another. */
export function Abas({ ficha }: { ficha: DadosDaFicha }) {
  const { t } = useI18n();
  const [escolhida, setEscolhida] = useState<Aba>('corpo');
  const [serie, setSerie] = useState<Medicao['tipo']>('altura');
  const [drill, setDrill] = useState<DrillId>();
  const convite = useConvite(ficha.atletaId);

  const abas = ABAS.filter(({ privada }) => !(privada && ficha.soLeitura));
  const aba = abas.some(({ value }) => value === escolhida) ? escolhida : 'desemp';
  const escolher = (premida: Aba) => {
    setEscolhida(premida);
    // Another tab loads as it is drawn; a press on the one in front asks again, which mends whatever failed.
    if (premida === aba) void recarregarAVista();
  };

  return (
    <Pilha gap={18} style={{ marginTop: 6 }}>
      <Escolha
        forma="abas"
        cheia
        label={t('atleta.title')}
        opcoes={abas.map(({ value, texto }) => ({ value, label: t(texto) }))}
        value={aba}
        onChange={escolher}
      />
      {aba === 'corpo' && <Corpo ficha={ficha} convite={convite} serie={serie} onSerie={setSerie} />}
      {aba === 'desemp' && <Desempenho ficha={ficha} drill={drill} onDrill={setDrill} />}
      {aba === 'aval' && <Avaliacoes ficha={ficha} />}
      <Diario atletaId={ficha.atletaId} aberto={aba === 'diario'} />
    </Pilha>
  );
}

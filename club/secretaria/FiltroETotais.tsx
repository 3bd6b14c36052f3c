import type { FiltroDePrestacoes, TotaisDePrestacoes } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { type Cor, Escolha, Fila, Label, Pilha, Text } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';
import { euros } from './dinheiro';
import { Fatia } from './Fatia';

const FILTROS = [
  [null, 'todas'],
  ['pendente', 'porPagar'],
  ['em_atraso', 'emAtraso'],
  ['paga', 'paga'],
  ['isenta', 'isenta'],
  ['anulada', 'anulada'],
] as const;

interface Props {
  filtro: FiltroDePrestacoes | null;
  filtrar: (filtro: FiltroDePrestacoes | null) => void;
  totais: TotaisDePrestacoes;
}

/** The top of the instalments' card. */
export function FiltroETotais({ filtro, filtrar, totais }: Props) {
  const { t } = useI18n();
  return (
    <Fatia lugar="topo" title={t('secretaria.prestacoes')} gap={12}>
      <Escolha
        label={t('secretaria.prestacoes')}
        opcoes={FILTROS.map(([value, texto]) => ({ value, label: t(`secretaria.${texto}`) }))}
        value={filtro}
        onChange={filtrar}
      />
      <Fila quebra entre testID="totais">
        <Total label={t('secretaria.totalPorPagar')} centimos={totais.pendente} />
        <Total
          label={t('secretaria.totalEmAtraso')}
          centimos={totais.em_atraso}
          cor={totais.em_atraso > 0 ? COR_DA_FALTA : undefined}
        />
        <Total label={t('secretaria.totalPago')} centimos={totais.paga} />
      </Fila>
    </Fatia>
  );
}

function Total({ label, centimos, cor }: { label: string; centimos: number; cor?: Cor }) {
  return (
    <Pilha accessible gap={2}>
      <Label campo style={{ marginBottom: 0 }}>
        {label}
      </Label>
      <Text letra="titulo" cor={cor}>
        {euros(centimos)}
      </Text>
    </Pilha>
  );
}

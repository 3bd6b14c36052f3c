import { useI18n } from '@/shell/i18n';
import { Fila, Pilha, Separador, Text } from '@/ui';
import { lerMedida } from '../lerMedida';
import type { Medidas } from '../observacoes/observacoes';
import { classeDaMetrica } from './avaliacao';

const CLASSES = [
  { classe: 'bom', texto: 'analises.clsBom', cor: 'success' },
  { classe: 'aceitavel', texto: 'analises.clsAceitavel', cor: 'aviso' },
  { classe: 'mau', texto: 'analises.clsMau', cor: 'mau' },
] as const;

/** What the service measured, in its own order. */
export function Metricas({ analise }: { analise: Medidas }) {
  const nomes = Object.keys(analise.metricas);
  if (!nomes.length) return null;
  return (
    <Pilha gap={0}>
      {nomes.map((nome) => (
        <LinhaDeMetrica key={nome} analise={analise} nome={nome} />
      ))}
      <Separador />
    </Pilha>
  );
}

function LinhaDeMetrica({ analise, nome }: { analise: Medidas; nome: string }) {
  const { t } = useI18n();
  const { valor, std = null } = analise.metricas[nome] ?? {};
  const classe = classeDaMetrica(analise, nome);
  const conhecida = CLASSES.find((c) => c.classe === classe);
  return (
    <>
      <Separador />
      <Fila gap={6} testID="metrica" style={{ paddingVertical: 7 }}>
        <Text letra="detalhe" style={{ flex: 1 }}>
          {lerMedida(nome)}
        </Text>
        <Text letra="detalhe" cor="text" peso={600} style={{ maxWidth: '45%' }}>
          {`${valor ?? '—'}${std === null ? '' : ` ±${std}`}`}
        </Text>
        <Text letra="detalhe" cor={conhecida?.cor} peso={700} style={{ minWidth: 36, textAlign: 'right' }}>
          {conhecida ? t(conhecida.texto) : classe}
        </Text>
      </Fila>
    </>
  );
}

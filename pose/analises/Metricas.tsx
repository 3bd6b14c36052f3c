import type { Metrica, PoseAnalise } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { escreverNumero, Fila, Pilha, Separador, Text } from '@/ui';
import { lerMedida } from '../lerMedida';
import type { Leitura } from './avaliacao';

const CLASSES = [
  { classe: 'bom', texto: 'analises.clsBom', cor: 'success' },
  { classe: 'aceitavel', texto: 'analises.clsAceitavel', cor: 'aviso' },
  { classe: 'mau', texto: 'analises.clsMau', cor: 'mau' },
] as const;

interface Props extends Pick<PoseAnalise, 'metricas'>, Pick<Leitura, 'classes'> {}

/** What the service measured, in its own order. */
export function Metricas({ metricas, classes }: Props) {
  const linhas = Object.entries(metricas);
  if (!linhas.length) return null;
  return (
    <Pilha gap={0}>
      {linhas.map(([nome, metrica]) => (
        <LinhaDeMetrica key={nome} nome={nome} metrica={metrica} classe={classes[nome]} />
      ))}
      <Separador />
    </Pilha>
  );
}

interface PropsDaLinha {
  nome: string;
  metrica: Metrica | null;
  classe: string | null | undefined;
}

function LinhaDeMetrica({ nome, metrica, classe }: PropsDaLinha) {
  const { t } = useI18n();
  const { valor, std = null } = metrica ?? {};
  const conhecida = CLASSES.find((c) => c.classe === classe);
  return (
    <>
      <Separador />
      <Fila gap={6} testID="metrica" style={{ paddingVertical: 7 }}>
        <Text letra="detalhe" style={{ flex: 1 }}>
          {lerMedida(nome)}
        </Text>
        <Text letra="detalhe" cor="text" peso={600} style={{ maxWidth: '45%' }}>
          {`${escreverNumero(valor ?? '—')}${std === null ? '' : ` ±${escreverNumero(std)}`}`}
        </Text>
        <Text letra="detalhe" cor={conhecida?.cor} peso={700} style={{ minWidth: 36, textAlign: 'right' }}>
          {conhecida ? t(conhecida.texto) : classe}
        </Text>
      </Fila>
    </>
  );
}

import { View } from 'react-native';
import { categoriaInfo } from '@/catalogue';
import type { Decisao } from '@/data/store';
import type { Exercicio } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Fila, Icon, Pilha, PrimaryButton, SecondaryButton, Text, Toque } from '@/ui';
import { comMaiuscula } from '@/ui/comMaiuscula';
import { lerMedida } from '../lerMedida';
import type { ObservacaoApresentada } from '../observacoes/observacoes';
import { Nota } from './Nota';

interface Comuns {
  /** Missing while they load. */
  exercicios: ReadonlyMap<string, Exercicio> | undefined;
  decisaoDe: (faltaId: string) => Decisao | undefined;
  decidir: (faltaId: string, decisao: Decisao) => void;
}

/** What the app suggests of one analysis, for the reader to accept or dismiss. */
export function Observacoes({ observacoes, ...comuns }: Comuns & { observacoes: readonly ObservacaoApresentada[] }) {
  const { t } = useI18n();
  if (!observacoes.length) return null;
  return (
    <Pilha gap={10}>
      <Text letra="detalhe">{t('analises.obsHint')}</Text>
      {observacoes
        .filter(({ faltaId }) => comuns.decisaoDe(faltaId) !== 'descartada')
        .map((observacao) => (
          <Caixa key={observacao.faltaId} observacao={observacao} {...comuns} />
        ))}
    </Pilha>
  );
}

function Caixa({ observacao, exercicios, decisaoDe, decidir }: Comuns & { observacao: ObservacaoApresentada }) {
  const { t } = useI18n();
  const { faltaId, titulo, sensivel, encaminhamento, confiancaTexto, margemTexto, dica, exercicioIds } = observacao;
  const noTelefone = exercicioIds?.flatMap((id) => exercicios?.get(id) ?? []) ?? [];
  return (
    <Cartao cor={sensivel ? 'mau' : undefined} testID="observacao" style={{ padding: 12, borderRadius: 12 }}>
      <Text letra="forte">{encaminhamento ? titulo : t('analises.possivel', { titulo })}</Text>
      {!!encaminhamento && (
        <Text letra="nota" cor="mau">
          {encaminhamento}
        </Text>
      )}
      {sensivel && !encaminhamento && <Nota icon="alert-triangle" cor="mau" texto={t('analises.obsSensivel')} />}
      {!!confiancaTexto && (
        <Text letra="detalhe">
          {t('analises.detecao', { conf: lerMedida(confiancaTexto) }) +
            (margemTexto ? ` · ${lerMedida(margemTexto)}` : '')}
        </Text>
      )}
      {!!dica && dica !== titulo && <Nota icon="bulb" texto={comMaiuscula(dica)} />}
      {noTelefone.length > 0 && (
        <Pilha gap={0}>
          {noTelefone.map((exercicio) => (
            <ExercicioSugerido key={exercicio.id} exercicio={exercicio} />
          ))}
        </Pilha>
      )}
      {decisaoDe(faltaId) === 'aceite' ? (
        <Nota icon="check" cor="success" texto={t('analises.aceite')} />
      ) : (
        <Fila gap={10}>
          <Pilha style={{ flex: 1 }}>
            <PrimaryButton label={t('analises.aceitar')} onPress={() => decidir(faltaId, 'aceite')} />
          </Pilha>
          <Pilha style={{ flex: 1 }}>
            <SecondaryButton label={t('analises.descartar')} onPress={() => decidir(faltaId, 'descartada')} />
          </Pilha>
        </Fila>
      )}
    </Cartao>
  );
}

function ExercicioSugerido({ exercicio: { id, nome, categoria } }: { exercicio: Exercicio }) {
  const { abrir } = useNavegar();
  return (
    <Toque onPress={() => abrir('exercicio-edit', { id })}>
      <Fila style={{ minHeight: 44 }}>
        <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: categoriaInfo(categoria).cor }} />
        <Text letra="nota" cor="text" style={{ flex: 1 }}>
          {nome}
        </Text>
        <Icon name="chevron-right" size={14} cor="textMuted" />
      </Fila>
    </Toque>
  );
}

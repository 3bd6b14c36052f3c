import type { Atleta } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Badge, Cartao, Fila, Icon, Ligacao, Text, Toque } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { Restricao } from '../Restricao';
import { textoDaPosicao } from '../textoDaPosicao';
import type { NoPlantel } from './usePlantel';

interface Props extends Omit<NoPlantel, 'clinico'> {
  comPosicao: boolean;
  restricao: string | undefined;
  editar: (atleta: Atleta) => void;
  remover: (atleta: Atleta) => void;
}

export function LinhaDoAtleta({ atleta, atual, soLeitura, comPosicao, restricao, editar, remover }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const posicao = comPosicao && textoDaPosicao(atleta.posicao || 'GR');
  const toques = {
    onPress: () => abrir('atleta', { atletaId: atleta.id }),
    onLongPress: soLeitura ? null : () => remover(atleta),
  };
  return (
    <Cartao testID="atleta-do-plantel" cor={atual ? 'accent' : undefined} gap={0} style={LINHA}>
      <Toque {...toques} style={{ flex: 1, justifyContent: 'center', gap: 4, padding: 14, paddingRight: 8 }}>
        <Fila quebra gap={6}>
          <Text letra="forte" style={{ flexShrink: 1 }}>
            {atleta.nome}
          </Text>
          {atleta.user_id === null ? (
            <Badge tone="muted" icon="link-off" label={t('atletas.noAccount')} />
          ) : (
            <Badge cor="bom" icon="link" label={t('atletas.linked')} />
          )}
        </Fila>
        <Text letra="detalhe">{porPontos(atleta.escalao, posicao, diaMesAno(atleta.dataNascimento))}</Text>
        {!!restricao && <Restricao texto={restricao} />}
      </Toque>
      {/* The end of the row takes taps like the rest of it, but a screen reader finds only what stands in it. */}
      <Toque {...toques} role="none" accessible={false} tabIndex={-1} style={FIM}>
        {atual && (
          <Text letra="miudo" peso={700} cor="accent">
            {t('atletas.current')}
          </Text>
        )}
        {!soLeitura && (
          <Cartao style={{ padding: 0, borderRadius: 8 }}>
            <Ligacao
              label={t('common.edit')}
              de={atleta.nome}
              onPress={() => editar(atleta)}
              style={{ paddingHorizontal: 10 }}
            />
          </Cartao>
        )}
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Toque>
    </Cartao>
  );
}

const LINHA = { flexDirection: 'row', padding: 0, marginBottom: 8 } as const;
const FIM = { alignItems: 'flex-end', justifyContent: 'center', gap: 4, paddingVertical: 9, paddingRight: 14 } as const;

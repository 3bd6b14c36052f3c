import type { NotaFisio } from '@/data/api';
import { apiApagarNotaFisio } from '@/data/api/fisio';
import type { Recarga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useRetirar } from '@/shell/useRetirar';
import { BotaoDeIcone, Cartao, Fila, Pilha, Text } from '@/ui';
import { AZUL_VERDE } from '../cores';
import { dataEscrita } from '../dataEscrita';
import { Seccao } from '../Seccao';

interface Props {
  notas: readonly NotaFisio[];
  carga: Recarga;
}

/** The physiotherapist's notes; of each, only the summary reaches the guardian. */
export function Notas({ notas, carga }: Props) {
  const { t } = useI18n();
  return (
    <Seccao titulo={t('fisioFicha.secNotes')}>
      {notas.map((nota) => (
        <Nota key={nota.id} nota={nota} carga={carga} />
      ))}
    </Seccao>
  );
}

function Nota({ nota: { id, em, nota, resumo }, carga }: { nota: NotaFisio; carga: Recarga }) {
  const { t } = useI18n();
  const perguntar = useRetirar(carga, (token) => apiApagarNotaFisio(token, id), {
    titulo: t('fisioFicha.deleteNoteTitle'),
    texto: t('fisioFicha.deleteNoteBody'),
    label: t('common.delete'),
    falhou: t('fisioFicha.deleteFailTitle'),
    semMensagem: t('fisioFicha.tryWithNetwork'),
    semLogin: false,
  });
  return (
    <Cartao style={{ paddingTop: 6 }}>
      <Fila entre>
        <Text letra="detalhe">{dataEscrita(em)}</Text>
        <BotaoDeIcone
          icon="trash"
          cor="danger"
          label={`${t('fisioFicha.deleteNoteTitle')}: ${nota.slice(0, 60)}`}
          onPress={perguntar}
          style={{ marginRight: -8 }}
        />
      </Fila>
      <Text letra="corpo">{nota}</Text>
      {resumo ? (
        <Pilha gap={3} style={{ borderLeftWidth: 3, borderLeftColor: AZUL_VERDE, paddingLeft: 10 }}>
          <Text letra="detalhe" peso={700} cor={AZUL_VERDE}>
            {t('fisioFicha.sharedWithGuardian')}
          </Text>
          <Text letra="nota" cor="text">
            {resumo}
          </Text>
        </Pilha>
      ) : (
        <Text letra="miudo">{t('fisioFicha.onlyYouSee')}</Text>
      )}
    </Cartao>
  );
}

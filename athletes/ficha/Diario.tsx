import { apiApagarNota, apiNotasDoAtleta, type NotaDoDiario } from '@/data/api';
import { type Carga, useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useRascunhoAEnviar } from '@/shell/useRascunho';
import { useRetirar } from '@/shell/useRetirar';
import { Aviso, BotaoDeIcone, Cartao, Fila, Icon, Input, Pilha, PrimaryButton, Text, Toque } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { Privado } from '../Nota';
import type { RascunhoDaNota } from '../useNotaEscrita';
import { DoServidor, Lista } from './pecas';
import { useNotaNova } from './useNotaNova';

interface Props {
  atletaId: string;
  /** Closed it draws nothing, but keeps the note being written. */
  aberto: boolean;
}

/** The coach's own notes about an athlete, which nobody else reads. */
export function Diario({ atletaId, aberto }: Props) {
  const rascunho: RascunhoDaNota | undefined = useRascunhoAEnviar('nota do diário', atletaId);
  return rascunho && <ComRascunho atletaId={atletaId} aberto={aberto} rascunho={rascunho} />;
}

function ComRascunho({ atletaId, aberto, rascunho }: Props & { rascunho: RascunhoDaNota }) {
  const { t } = useI18n();
  const { texto, rever, mudar, aGuardar, gravarNotaDiario } = useNotaNova(atletaId, rascunho);
  if (!aberto) return null;
  const corDeRever = rever ? 'accent' : 'textMuted';
  return (
    <>
      <Privado texto={t('atleta.diaryPrivate')} />
      <Pilha gap={4}>
        <Input
          multiline
          aria-label={t('atleta.diaryPlaceholder')}
          placeholder={t('atleta.diaryPlaceholder')}
          value={texto}
          onChangeText={(novo) => mudar({ texto: novo })}
          style={{ minHeight: 74, textAlignVertical: 'top' }}
        />
        <Toque
          role="checkbox"
          aria-checked={rever}
          onPress={() => mudar({ rever: !rever })}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingVertical: 4 }}
        >
          <Icon name={rever ? 'circle-check' : 'clipboard-list'} size={18} cor={corDeRever} />
          <Text letra="nota" peso={600} cor={corDeRever} style={{ flex: 1 }}>
            {t('atleta.markReview')}
          </Text>
        </Toque>
        <PrimaryButton label={t(aGuardar ? 'atleta.saving' : 'atleta.saveNote')} onPress={gravarNotaDiario} />
      </Pilha>
      <Notas atletaId={atletaId} />
    </>
  );
}

type Diario = { notas: NotaDoDiario[] };

function Notas({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const carga = useCarregar(['diario', atletaId], ({ token }) => apiNotasDoAtleta(token, atletaId));
  return (
    <DoServidor carga={carga} erro={t('atleta.diaryOffline')}>
      {({ notas }) =>
        notas.length === 0 ? (
          <Aviso texto={t('atleta.noNotes')} />
        ) : (
          <Lista itens={notas} chave={({ id }) => String(id)}>
            {(nota) => <Nota nota={nota} carga={carga} />}
          </Lista>
        )
      }
    </DoServidor>
  );
}

function Nota({ nota, carga }: { nota: NotaDoDiario; carga: Carga<Diario> }) {
  const { t } = useI18n();
  const { id, texto, created_at, session_label, rever } = nota;
  const apagar = async (token: string) => {
    await apiApagarNota(token, id);
    await carga.substituir((antes) => antes && { notas: antes.notas.filter((outra) => outra.id !== id) });
  };
  const perguntar = useRetirar(carga, apagar, {
    titulo: t('atleta.deleteNoteTitle'),
    texto: t('atleta.deleteNoteBody'),
    label: t('atleta.delete'),
    falhou: t('atleta.deleteFailTitle'),
    semLogin: false,
  });
  return (
    <Cartao gap={0} cor={rever ? 'accent' : undefined} style={{ paddingTop: 6 }}>
      <Fila>
        <Text letra="detalhe" style={{ flex: 1 }}>
          {porPontos(diaMesAno(created_at), session_label, rever && t('atleta.reviewSuffix'))}
        </Text>
        <BotaoDeIcone
          icon="link-off"
          cor="danger"
          label={`${t('atleta.delete')}: ${texto.slice(0, 60)}`}
          onPress={perguntar}
          style={{ marginRight: -8, marginBottom: 4 }}
        />
      </Fila>
      <Text letra="corpo">{texto}</Text>
    </Cartao>
  );
}

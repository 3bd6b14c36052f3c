/*
 * Shows the messages sent to the service and lets an administrator answer or delete them.
 * Mensagens holds what the rows share: the decision state, the id of the message being answered
 * and the unsent text. A card opens the form through abrir, and the form closes the same way,
 * after sending, on cancel or when nothing has changed. Both requests run through decisao.fazer,
 * and while aFazer is true the links and the send button are disabled.
 */
import { useState } from 'react';
import type { MensagemDeContacto } from '@/data/api';
import { apiAdminDeleteMessage, apiAdminMessages, apiAdminReplyMessage } from '@/data/api/administracao';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { type EscritoNaLinha, useEscritoNaLinha, useFormulario } from '@/shell/useFormulario';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { Campo, Cartao, confirmar, Fila, Ligacao, Pilha, PrimaryButton, SeparadorVertical, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { Acoes } from '../Acoes';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { Nome } from './Nome';
import { type Decisao, useDecisao } from './useDecisao';

/** What people wrote to the service, and the answers. */
export function AdminMensagens() {
  const { t } = useI18n();
  return (
    <EcraDeAdmin title={t('adminMensagens.title')}>
      <Mensagens />
    </EcraDeAdmin>
  );
}

function Mensagens() {
  const { t } = useI18n();
  const carga = useCarregar(['adminMensagens'], ({ token }) => apiAdminMessages(token), { esquecer: true });
  const decisao = useDecisao(carga.recarregar);
  // One id for the whole list, so at most one message has its form open; null means none.
  const [aResponder, setAResponder] = useState<number | null>(null);
  const escrito = useEscritoNaLinha<{ resposta: string }>();
  const abrir = (id: number | null) => {
    // The list has a single draft. It is emptied whenever a form opens or closes, or text typed
    // for message 3 could turn up in the form of message 8.
    escrito.guardar(null);
    setAResponder(id);
  };
  return (
    <ListaDeAdmin
      carga={carga}
      aberto={aResponder}
      itens={(mensagens) => mensagens}
      keyExtractor={(mensagem) => String(mensagem.id)}
      initialNumToRender={5}
      vazio={t('adminMensagens.semMensagens')}
      renderItem={({ item }) => (
        <CartaoDaMensagem
          mensagem={item}
          decisao={decisao}
          escrito={escrito}
          aResponder={item.id === aResponder}
          abrir={abrir}
        />
      )}
    />
  );
}

/**
 * What a card hands on whole to its answer form. Props adds the two members that the card uses
 * itself.
 */
interface DaMensagem {
  mensagem: MensagemDeContacto;
  decisao: Decisao;
  escrito: EscritoNaLinha<{ resposta: string }>;
}

interface Props extends DaMensagem {
  aResponder: boolean;
  /** Opens the answer to a message; null closes it. */
  abrir: (id: number | null) => void;
}

function CartaoDaMensagem({ aResponder, abrir, ...daMensagem }: Props) {
  const { t } = useI18n();
  const { mensagem, decisao } = daMensagem;
  const { id, nome, email, assunto, mensagem: texto, createdAt, status, reply } = mensagem;
  // Nothing is deleted at this point: the request starts only from the onPress of the
  // confirmation.
  const apagar = () =>
    confirmar(t('adminMensagens.apagarTitle'), undefined, {
      label: t('adminMensagens.apagar'),
      onPress: () => decisao.fazer((token) => apiAdminDeleteMessage(token, id)),
    });
  return (
    <Cartao gap={6} testID="mensagem">
      <Nome nome={nome} depois={email} />
      {!!assunto && <Text letra="nota">{assunto}</Text>}
      <Text letra="corpo" style={{ lineHeight: 20 }}>
        {texto}
      </Text>
      <Text letra="detalhe">
        {diaMesAno(createdAt)}
        {status === 'replied' && ` · ${t('adminMensagens.respondida')}`}
      </Text>
      {!!reply && <Resposta texto={reply} />}
      {aResponder ? (
        <Responder {...daMensagem} fechar={() => abrir(null)} />
      ) : (
        <Acoes>
          <Ligacao
            label={t('adminMensagens.responder')}
            de={nome}
            cor="bom"
            disabled={decisao.aFazer}
            onPress={() => abrir(id)}
          />
          <Ligacao
            noFim
            icon="trash"
            label={t('adminMensagens.apagar')}
            de={nome}
            cor="mau"
            disabled={decisao.aFazer}
            onPress={apagar}
          />
        </Acoes>
      )}
    </Cartao>
  );
}

function Resposta({ texto }: { texto: string }) {
  return (
    <Fila gap={10} style={{ alignItems: 'stretch' }}>
      <SeparadorVertical />
      <Text letra="nota" style={{ flex: 1 }}>{`↳ ${texto}`}</Text>
    </Fila>
  );
}

/** The form for an answer. It begins with the one that was sent before, if any. */
function Responder({ mensagem, decisao, escrito, fechar }: DaMensagem & { fechar: () => void }) {
  const { t } = useI18n();
  const { campos, alterado, mudar } = useFormulario({ resposta: mensagem.reply ?? '' }, escrito);
  // Leaving is worth a question only while there is changed text that is not already on its way.
  usePerguntarAoSair(alterado && !decisao.aFazer);
  const enviar = () => {
    const reply = campos.resposta.trim();
    // Spaces alone trim down to nothing and are not sent; the form stays open.
    if (!reply) return;
    // Sending the earlier answer again as it stands would change nothing, so the form closes
    // without a request. The blank check comes first, so an untouched form with no earlier answer
    // stays open instead.
    if (!alterado) return fechar();
    void decisao.fazer(async (token) => {
      // The form closes only after the request succeeds. If it throws, fechar is not reached, so
      // the form and its draft are kept for another try.
      await apiAdminReplyMessage(token, mensagem.id, reply);
      fechar();
    }, t('adminMensagens.falhaResponder'));
  };
  return (
    <Pilha gap={10} style={{ marginTop: 6 }}>
      <Campo
        multiline
        label={t('adminMensagens.responder')}
        placeholder={t('adminMensagens.respostaPlaceholder')}
        value={campos.resposta}
        onChangeText={(resposta) => mudar({ resposta })}
      />
      <PrimaryButton
        label={t(decisao.aFazer ? 'adminMensagens.aEnviar' : 'adminMensagens.enviar')}
        disabled={decisao.aFazer}
        onPress={enviar}
      />
      <Ligacao centro label={t('common.cancel')} cor="textMuted" disabled={decisao.aFazer} onPress={fechar} />
    </Pilha>
  );
}

import { useState } from 'react';
import { apiAdminDeleteMessage, apiAdminMessages, apiAdminReplyMessage, type MensagemDeContacto } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Campo, Cartao, confirmar, Fila, Ligacao, Pilha, PrimaryButton, SeparadorVertical, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { Acoes } from '../Acoes';
import { EcraDeAdmin } from './EcraDeAdmin';
import { ListaDeAdmin } from './ListaDeAdmin';
import { Nome } from './Nome';
import { Rascunho, useRascunho } from './rascunho';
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
  const [aResponder, setAResponder] = useState<number | null>(null);
  const [resposta, setResposta] = useState('');
  const abrir = (mensagem: MensagemDeContacto | null) => {
    setAResponder(mensagem?.id ?? null);
    setResposta(mensagem?.reply ?? '');
  };
  return (
    <Rascunho value={[resposta, setResposta]}>
      <ListaDeAdmin
        carga={carga}
        aberto={aResponder}
        itens={(mensagens) => mensagens}
        keyExtractor={(mensagem) => String(mensagem.id)}
        initialNumToRender={5}
        vazio={t('adminMensagens.semMensagens')}
        renderItem={({ item }) => (
          <CartaoDaMensagem mensagem={item} decisao={decisao} aResponder={item.id === aResponder} abrir={abrir} />
        )}
      />
    </Rascunho>
  );
}

interface Props {
  mensagem: MensagemDeContacto;
  decisao: Decisao;
  aResponder: boolean;
  /** Opens the answer to a message, from the one that it has; null closes it. */
  abrir: (mensagem: MensagemDeContacto | null) => void;
}

function CartaoDaMensagem({ mensagem, decisao, aResponder, abrir }: Props) {
  const { t } = useI18n();
  const { id, nome, email, assunto, mensagem: texto, createdAt, status, reply } = mensagem;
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
        <Responder id={id} decisao={decisao} fechar={() => abrir(null)} />
      ) : (
        <Acoes>
          <Ligacao
            label={t('adminMensagens.responder')}
            de={nome}
            cor="bom"
            disabled={decisao.aFazer}
            onPress={() => abrir(mensagem)}
          />
          <Ligacao label={t('adminMensagens.apagar')} de={nome} cor="mau" disabled={decisao.aFazer} onPress={apagar} />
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

function Responder({ id, decisao, fechar }: { id: number; decisao: Decisao; fechar: () => void }) {
  const { t } = useI18n();
  const [resposta, setResposta] = useRascunho();
  const enviar = () => {
    const reply = resposta.trim();
    if (!reply) return;
    void decisao.fazer(async (token) => {
      await apiAdminReplyMessage(token, id, reply);
      fechar();
    }, t('adminMensagens.falhaResponder'));
  };
  return (
    <Pilha gap={10} style={{ marginTop: 6 }}>
      <Campo
        multiline
        label={t('adminMensagens.responder')}
        placeholder={t('adminMensagens.respostaPlaceholder')}
        value={resposta}
        onChangeText={setResposta}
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

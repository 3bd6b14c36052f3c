import type { ReactNode } from 'react';
import { anexoClinicoUrl, type MensagemClinica } from '@/data/api';
import { nomeDado, tipoDeDocumento } from '@/data/api/ficheiros';
import { apiMarcarPartilhavel, apiPartilharMensagem, apiRecomendacaoFeita } from '@/data/api/fisio';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import type { AbrirFicheiro } from '@/shell/useAbrirFicheiro';
import { Cartao, confirmar, Fila, Icon, Ligacao, PrimaryButton, SecondaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { diaEHora } from '@/ui/datas';
import type { Conversa } from './useChatEscrita';

const AZUL = '#4A8FD0';
const DO_OUTRO_LADO = { light: '#EAF2FB', dark: 'rgba(74,143,208,0.14)' };

interface Props {
  mensagem: MensagemClinica;
  sou: MensagemClinica['autor'];
  conversa: Conversa;
  abrirFicheiro: AbrirFicheiro;
}

/** One message, on its side of the conversation, with what the reader may do about it. */
export function ChatBalao({ mensagem, sou, conversa, abrirFicheiro }: Props) {
  const { t } = useI18n();
  const { theme, tokens } = useAspeto();
  const { id, autor, de, tipo, texto, anexo, em } = mensagem;
  const minha = autor === sou;
  const recomendacao = tipo === 'recomendacao';
  const quem = [
    t(autor === 'fisio' ? 'chatClinico.authorFisio' : 'chatClinico.authorEe'),
    de,
    recomendacao && t('chatClinico.recTag'),
  ];
  const abrir = useAcao(
    ({ token }, nome: string) => abrirFicheiro(anexoClinicoUrl(id), token, nome, tipoDeDocumento(nome)),
    { titulo: t('chatClinico.downloadFailTitle'), semLogin: false },
  );
  return (
    <Cartao
      testID="mensagem"
      gap={6}
      style={{
        alignSelf: minha ? 'flex-end' : 'flex-start',
        maxWidth: '88%',
        padding: 12,
        borderWidth: 1,
        backgroundColor: minha ? tokens.accentSoft : DO_OUTRO_LADO[theme],
        borderColor: minha || recomendacao ? tokens.accent : AZUL,
        ...(minha ? { borderBottomRightRadius: 5 } : { borderBottomLeftRadius: 5 }),
      }}
    >
      <Text letra="detalhe" peso={700} cor={minha ? 'accent' : AZUL}>
        {quem.filter(Boolean).join(' · ')}
      </Text>
      {!!texto && (
        <Text selectable letra="corpo" style={{ lineHeight: 20 }}>
          {texto}
        </Text>
      )}
      {anexo && (
        <Toque
          folga={{ x: 0, y: 2 }}
          disabled={abrir.aFazer}
          onPress={() => abrir.fazer(nomeDado(anexo.nome))}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            minHeight: 40,
            paddingHorizontal: 10,
            borderRadius: 10,
            borderWidth: 1,
            borderColor: tokens.line,
            backgroundColor: tokens.surface,
            opacity: abrir.aFazer ? 0.5 : 1,
          }}
        >
          <Icon name="clipboard-list" size={16} />
          <Text letra="nota" cor="text" numberOfLines={1} style={{ flexShrink: 1 }}>
            {nomeDado(anexo.nome)}
          </Text>
        </Toque>
      )}
      <Text letra="miudo">{diaEHora(em).replace(' ', ' · ')}</Text>
      <Acoes mensagem={mensagem} sou={sou} conversa={conversa} />
    </Cartao>
  );
}

/** A physiotherapist lets a message reach the coach; the guardian shares it, and does what was recommended. */
function Acoes({ mensagem, sou, conversa }: Omit<Props, 'abrirFicheiro'>) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const { id, autor, tipo, partilhavel_treinador: partilhavel, partilhado, recomendacao_feita: feita } = mensagem;
  const { fazer } = useAcao(
    async ({ token }, mudar: (token: string, id: number) => Promise<unknown>) => {
      await conversa.conferirSeFalhar(mudar(token, id));
      await conversa.recarregar();
    },
    { titulo: t('chatClinico.actionFailTitle'), semLogin: false },
  );
  const partilhar = () =>
    confirmar(t('chatClinico.shareTitle'), t('chatClinico.shareBody'), {
      label: t('chatClinico.shareBtn'),
      onPress: () => fazer(apiPartilharMensagem),
    });
  return (
    <>
      {sou === 'fisio' && autor === 'fisio' && !partilhado && (
        <Ligacao
          icon={partilhavel ? 'circle-check' : 'shield-check'}
          cor={partilhavel ? 'accent' : 'textMuted'}
          label={t(partilhavel ? 'chatClinico.shareable' : 'chatClinico.allowShare')}
          onPress={() => fazer((token) => apiMarcarPartilhavel(token, id, !partilhavel))}
        />
      )}
      {sou === 'ee' && autor === 'fisio' && partilhavel && !partilhado && (
        <PrimaryButton liso label={t('chatClinico.shareBtn')} onPress={partilhar} />
      )}
      {partilhado && <Feito>{t('chatClinico.shared')}</Feito>}
      {sou === 'ee' && tipo === 'recomendacao' && feita && <Feito>{t('chatClinico.markedDone')}</Feito>}
      {sou === 'ee' && tipo === 'recomendacao' && !feita && (
        <SecondaryButton
          cor="accent"
          label={t('chatClinico.markDone')}
          onPress={() => fazer(apiRecomendacaoFeita)}
          style={{ borderWidth: 1, borderColor: tokens.accent }}
        />
      )}
    </>
  );
}

function Feito({ children }: { children: ReactNode }) {
  return (
    <Fila gap={6}>
      <Icon name="check" size={15} cor="#46BE71" />
      <Text letra="detalhe" peso={600} cor="#46BE71" style={{ flexShrink: 1 }}>
        {children}
      </Text>
    </Fila>
  );
}

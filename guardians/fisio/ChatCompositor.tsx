import type { MensagemClinica } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { BotaoDeIcone, Espera, Fila, Icon, Input, Pilha, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import type { ChatEscrita } from './useChatEscrita';

const ALTURA_MAXIMA = 110;

/** Where a message is written. Only a physiotherapist can make it a recommendation. */
export function ChatCompositor({ escrita, sou }: { escrita: ChatEscrita; sou: MensagemClinica['autor'] }) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const { texto, recomenda, mudar, vazio, enviar, aEnviar } = escrita;
  return (
    <Pilha style={{ paddingTop: 10 }}>
      {sou === 'fisio' && (
        <Toque
          role="switch"
          aria-checked={recomenda}
          onPress={() => mudar({ recomenda: !recomenda })}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 }}
        >
          <Icon
            name={recomenda ? 'circle-check' : 'alert-triangle'}
            size={17}
            cor={recomenda ? 'accent' : 'textMuted'}
          />
          <Text letra="nota" cor={recomenda ? 'accent' : undefined} style={{ flex: 1 }}>
            {t('chatClinico.sendAsRec')}
          </Text>
        </Toque>
      )}
      <Fila gap={4} style={{ alignItems: 'flex-end' }}>
        <BotaoDeIcone
          icon="clipboard-list"
          cor="accent"
          label={t('chatClinico.attach')}
          disabled={aEnviar}
          onPress={() => enviar('anexo', sou)}
          style={{ width: 44, height: 44, marginLeft: -10 }}
        />
        <Input
          multiline
          placeholder={t('chatClinico.msgPlaceholder')}
          value={texto}
          onChangeText={(novo) => mudar({ texto: novo })}
          style={{
            flex: 1,
            maxHeight: ALTURA_MAXIMA,
            // Leaves the placeholder room in one line of a narrow phone.
            paddingHorizontal: 10,
            textAlignVertical: 'center',
          }}
        />
        <BotaoDeIcone
          icon="arrow-right"
          cor="onAccent"
          label={t('chatClinico.send')}
          disabled={aEnviar || vazio}
          onPress={() => enviar('texto', sou)}
          style={{
            width: 44,
            height: 44,
            borderRadius: 22,
            backgroundColor: tokens.accent,
            opacity: vazio ? 0.5 : 1,
          }}
        />
      </Fila>
      {aEnviar && <Espera pequena />}
    </Pilha>
  );
}

/*
 * Draws the Bluetooth test between two phones entirely from one state object. The tester made by
 * `criarDiagnostico` gets `mostrar` and reports new states through it, while the buttons only call
 * the tester's methods. Without a role the screen offers to be host or to join one by code; once
 * `papel` is set it shows the link, the measures and the log. The guest alone has buttons for
 * pings and the clock, and the host shows the code and its counts.
 */
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ESTE_APARELHO } from '@/ble/ligar';
import { pedirPermissoesBle } from '@/platform/permissoesBle';
import { translate, useI18n } from '@/shell/i18n';
import { BackHeader, Cartao, Fila, Input, Mensagem, Pilha, PrimaryButton, Screen, SecondaryButton, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { criarDiagnostico, type Diagnostico, INICIO } from './criarDiagnostico';

const TITULOS = { host: 'titleHost', guest: 'titleGuest' } as const;

/** Two phones try their Bluetooth link: pings, and how far apart their clocks are. */
export function BleDiagnostico() {
  const { t, lang } = useI18n();
  const [estado, mostrar] = useState(INICIO);
  // The initialiser function makes one tester for the life of the screen. Calling
  // `criarDiagnostico` outside it would make another at each render.
  const [teste] = useState(() => criarDiagnostico(ESTE_APARELHO, pedirPermissoesBle, mostrar));
  // Hands `largar` to React as the cleanup, so it runs when the screen goes away, not when it
  // opens. The tester's methods are passed on without their object, here and to the buttons, so
  // they can't rely on `this`.
  useEffect(() => teste.largar, [teste]);
  const { papel } = estado;
  // Only the first log entry, and only shown while there is no role. With an empty log it is
  // undefined, and so is the message text.
  const [impedimento] = estado.registo;

  return (
    <Screen>
      <BackHeader title={t(`bleDiagnostico.${papel ? TITULOS[papel] : 'title'}`)} />
      {papel ? (
        <Pilha gap={12}>
          <Situacao {...estado} />
          <Medidas {...estado} />
          {papel === 'guest' && (
            <>
              <PrimaryButton label={t('bleDiagnostico.enviarPing')} onPress={teste.enviarPing} />
              <SecondaryButton label={t('bleDiagnostico.sincronizarRelogio')} onPress={teste.sincronizarRelogio} />
            </>
          )}
          <Registo {...estado} />
          <SecondaryButton label={t('bleDiagnostico.parar')} onPress={teste.parar} />
        </Pilha>
      ) : (
        <Pilha gap={16}>
          <EscolherPapel serHost={teste.serHost} ligar={teste.ligar} />
          <Mensagem
            texto={impedimento && translate(lang, `bleDiagnostico.${impedimento.texto}`, impedimento.valores)}
          />
        </Pilha>
      )}
    </Screen>
  );
}

/**
 * Keeps the code as text, so leading zeros survive. `inputMode` only suggests a keyboard and
 * `maxLength` only sets an upper bound, so `ligar` may get an empty or shorter code.
 */
function EscolherPapel({ serHost, ligar }: { serHost: () => void; ligar: (codigo: string) => void }) {
  const { t } = useI18n();
  const [codigo, escrever] = useState('');
  return (
    <Pilha gap={16}>
      <Text letra="nota">{t('bleDiagnostico.intro')}</Text>
      <PrimaryButton label={t('bleDiagnostico.serHost')} onPress={serHost} />
      <Cartao title={t('bleDiagnostico.ligarGuest')} gap={12}>
        <Input
          placeholder={t('bleDiagnostico.codigoHostPlaceholder')}
          inputMode="numeric"
          maxLength={6}
          value={codigo}
          onChangeText={escrever}
          onSubmitEditing={() => ligar(codigo)}
        />
        <SecondaryButton label={t('bleDiagnostico.ligar')} onPress={() => ligar(codigo)} />
      </Cartao>
    </Pilha>
  );
}

function Situacao({ papel, situacao, codigo }: Diagnostico) {
  const { t } = useI18n();
  const { pintar } = useAspeto();
  // These two situations colour the dot as a success, and every other one leaves it muted; a new
  // connected situation has to be added here.
  const ligado = situacao === 'aAnunciarEspera' || situacao === 'ligadoAoHost';
  return (
    <Cartao gap={12}>
      <Fila>
        <View
          style={{ width: 10, height: 10, borderRadius: 5, backgroundColor: pintar(ligado ? 'success' : 'textMuted') }}
        />
        <Text letra="forte" role="status" aria-live="polite" style={{ flex: 1 }}>
          {t(`bleDiagnostico.${situacao}`)}
        </Text>
      </Fila>
      {papel === 'host' && (
        <Pilha gap={0}>
          <Text letra="detalhe" centro>
            {t('bleDiagnostico.codigoSala')}
          </Text>
          <Text letra="figura" cor="accent" centro testID="codigo-da-sala" style={{ fontSize: 40, letterSpacing: 8 }}>
            {codigo}
          </Text>
        </Pilha>
      )}
    </Cartao>
  );
}

/**
 * The host counts and the guest times. Both times are tested against null, so a measured 0 still
 * shows as "0 ms"; without a measure the round trip shows a dash and the clock offset has no card
 * at all.
 */
function Medidas({ papel, pings, escritas, idaEVoltaMs, desvioMs }: Diagnostico) {
  return (
    <Fila gap={12} quebra>
      {papel === 'host' ? (
        <>
          <Medida de="pingsRecebidos" valor={pings} />
          <Medida de="writesNativos" valor={escritas} />
        </>
      ) : (
        <>
          <Medida de="roundTrip" valor={idaEVoltaMs === null ? '—' : `${idaEVoltaMs} ms`} />
          {desvioMs !== null && <Medida de="offsetRelogio" valor={`${Math.round(desvioMs)} ms`} />}
        </>
      )}
    </Fila>
  );
}

interface MedidaProps {
  /**
   * Serves as translation key and as `testID`, so renaming one of these changes both.
   */
  de: 'pingsRecebidos' | 'writesNativos' | 'roundTrip' | 'offsetRelogio';
  valor: string | number;
}

/**
 * At least 40% wide and free to grow: two cards share a row, and a single one fills it.
 */
function Medida({ de, valor }: MedidaProps) {
  const { t } = useI18n();
  return (
    <Cartao gap={2} style={{ flexGrow: 1, minWidth: '40%' }}>
      <Text letra="figura" centro testID={de}>
        {valor}
      </Text>
      <Text letra="miudo" centro>
        {t(`bleDiagnostico.${de}`)}
      </Text>
    </Cartao>
  );
}

/**
 * Entries hold a text key and values, not finished text, so the whole log follows a change of
 * language. The key is the entry's own `n` rather than its position, which lets rows keep their
 * identity when others move. The first entry stands out in the full text colour.
 */
function Registo({ registo }: Diagnostico) {
  const { t, lang } = useI18n();
  return (
    <Cartao title={t('bleDiagnostico.registo')}>
      <ScrollView nestedScrollEnabled tabIndex={0} testID="registo" style={{ maxHeight: 200 }}>
        {registo.map(({ n, texto, valores }, i) => (
          <Text key={n} letra="nota" cor={i ? 'textMuted' : 'text'}>
            {translate(lang, `bleDiagnostico.${texto}`, valores)}
          </Text>
        ))}
      </ScrollView>
    </Cartao>
  );
}

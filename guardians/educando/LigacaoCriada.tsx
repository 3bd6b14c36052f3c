import type { PartilhaCriada } from '@/data/api';
import { copiarTexto } from '@/platform/areaDeTransferencia';
import { partilharTexto } from '@/platform/partilha';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Ligacao, SecondaryButton, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { AZUL_VERDE } from '../cores';

const emSilencio = () => {}; // After a failure the code and the link are still there for another try.

/** The only time that a link's code shows. */
export function LigacaoCriada({ criada, largar }: { criada: PartilhaCriada; largar: () => void }) {
  const { t } = useI18n();
  const { url, codigo } = criada;
  return (
    <Cartao tinta cor={AZUL_VERDE} title={t('eePartilhas.ligacaoCriada')} gap={12}>
      <Text letra="nota" cor="text">
        {t('eePartilhas.ligacaoCriadaTxt1')}
        <Text peso={700}>{t('eePartilhas.ligacaoCriadaBold')}</Text>
        {t('eePartilhas.ligacaoCriadaTxt2')}
      </Text>
      <Text selectable testID="codigo-da-partilha" letra="figura" cor="accent" centro style={{ letterSpacing: 6 }}>
        {codigo}
      </Text>
      <Text letra="detalhe" cor="aviso">
        {t('eePartilhas.codigoAviso')}
      </Text>
      <Fila quebra>
        <SecondaryButton
          icon="copy"
          label={t('eePartilhas.copiarCodigo')}
          onPress={() => copiarTexto(codigo).catch(emSilencio)}
          style={{ flexGrow: 1 }}
        />
        <SecondaryButton
          icon="share"
          label={t('eePartilhas.enviarLigacao')}
          onPress={() => partilharTexto(url).catch(emSilencio)}
          style={{ flexGrow: 1 }}
        />
      </Fila>
      <Ligacao centro label={t('eePartilhas.jaAnotei')} onPress={largar} />
      {/* This card appears where the form was, and a second tap there could drop the code unseen. */}
      <Resguardo />
    </Cartao>
  );
}

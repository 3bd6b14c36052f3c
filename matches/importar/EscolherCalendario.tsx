import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Icon, Input, PrimaryButton, SecondaryButton, Text } from '@/ui';

/** A text no longer than this holds no game. */
const CURTO = 20;

interface Props {
  ocupado: boolean;
  lerPdf: () => void;
  lerTexto: (texto: string) => void;
}

export function EscolherCalendario({ ocupado, lerPdf, lerTexto }: Props) {
  const { t } = useI18n();
  const [texto, setTexto] = useState('');
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ gap: 14 }}>
      <Cartao tinta>
        <Fila gap={10} style={{ alignItems: 'flex-start' }}>
          <Icon name="info-circle" size={18} cor="accent" />
          <Text letra="nota" cor="text" style={{ flex: 1 }}>
            {t('calendarioImportar.infoAttach')}
          </Text>
        </Fila>
      </Cartao>
      <PrimaryButton label={t('calendarioImportar.choosePdf')} disabled={ocupado} onPress={lerPdf} />
      <Text letra="nota" centro>
        {t('calendarioImportar.orPasteText')}
      </Text>
      <Input
        multiline
        autoCorrect={false}
        placeholder={t('calendarioImportar.pastedPlaceholder')}
        value={texto}
        onChangeText={setTexto}
        // The height is fixed, since a pasted season would push the button out of sight.
        style={{ height: 160, textAlignVertical: 'top' }}
      />
      {texto.trim().length > CURTO && (
        <SecondaryButton
          label={t('calendarioImportar.readPastedText')}
          disabled={ocupado}
          onPress={() => lerTexto(texto)}
        />
      )}
    </ScrollView>
  );
}

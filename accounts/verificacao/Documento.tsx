import { Image, StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { appAlert, Icon, Label, SecondaryButton, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import type { EnvioDoDocumento } from './envio';

/** Attaches a photo or a PDF, and shows what is attached. */
export function VerificacaoDocumento({ envio: { documento, anexar } }: { envio: EnvioDoDocumento }) {
  const { t } = useI18n();
  const anexarFoto = () =>
    appAlert(t('verificacao.anexarDocumento'), t('verificacao.anexarDocumentoBody'), [
      { text: t('verificacao.tirarFoto'), onPress: () => anexar('camara') },
      { text: t('verificacao.galeria'), onPress: () => anexar('galeria') },
      { text: t('common.cancel'), style: 'cancel' },
    ]);
  const anexarPdf = () => anexar('pdf');
  return (
    <View>
      <Label>{t('verificacao.documento')}</Label>
      {documento ? (
        <Anexo {...documento} onTrocar={documento.nome === null ? anexarFoto : anexarPdf} />
      ) : (
        <View style={{ flexDirection: 'row', gap: 10 }}>
          <SecondaryButton icon="camera" label={t('verificacao.anexarFoto')} onPress={anexarFoto} style={{ flex: 1 }} />
          <SecondaryButton
            icon="clipboard-list"
            label={t('verificacao.anexarPdf')}
            onPress={anexarPdf}
            style={{ flex: 1 }}
          />
        </View>
      )}
    </View>
  );
}

function Anexo({ uri, nome, onTrocar }: { uri: string; nome: string | null; onTrocar: () => void }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  useProtegerEcra();
  return (
    <View style={[estilos.anexo, { backgroundColor: cores.campo, borderColor: cores.borda }]}>
      {nome === null ? (
        <Image source={{ uri }} aria-hidden style={estilos.miniatura} />
      ) : (
        <View style={[estilos.miniatura, { backgroundColor: tokens.accentSoft }]}>
          <Icon name="clipboard-list" size={24} color={tokens.accent} />
        </View>
      )}
      <Text numberOfLines={2} style={{ flex: 1, fontSize: 14, fontWeight: 600, color: tokens.text }}>
        {nome ?? t('verificacao.fotoAnexada')}
      </Text>
      <Toque folga={10} onPress={onTrocar}>
        <Text style={{ fontSize: 13, fontWeight: 700, color: tokens.accent }}>{t('verificacao.trocar')}</Text>
      </Toque>
    </View>
  );
}

const estilos = StyleSheet.create({
  anexo: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
  },
  miniatura: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
});

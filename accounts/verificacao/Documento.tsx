import { Image } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { appAlert, Fila, Label, Ligacao, Linha, Pilha, SecondaryButton } from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import type { EnvioDoDocumento } from './useEnvioDoDocumento';

/** Attaches a photo or a PDF, and shows what is attached. */
export function Documento({ documento, anexar }: Pick<EnvioDoDocumento, 'documento' | 'anexar'>) {
  const { t } = useI18n();
  const anexarFoto = () =>
    appAlert(t('verificacao.anexarDocumento'), t('verificacao.anexarDocumentoBody'), [
      { text: t('verificacao.tirarFoto'), onPress: () => anexar('camara') },
      { text: t('verificacao.galeria'), onPress: () => anexar('galeria') },
      { text: t('common.cancel'), style: 'cancel' },
    ]);
  const anexarPdf = () => anexar('pdf');
  return (
    <Pilha gap={0}>
      <Label campo>{t('verificacao.documento')}</Label>
      {documento ? (
        <Anexo {...documento} onTrocar={documento.nome === null ? anexarFoto : anexarPdf} />
      ) : (
        <Fila gap={10}>
          <SecondaryButton icon="camera" label={t('verificacao.anexarFoto')} onPress={anexarFoto} style={{ flex: 1 }} />
          <SecondaryButton
            icon="clipboard-list"
            label={t('verificacao.anexarPdf')}
            onPress={anexarPdf}
            style={{ flex: 1 }}
          />
        </Fila>
      )}
    </Pilha>
  );
}

function Anexo({ uri, nome, onTrocar }: { uri: string; nome: string | null; onTrocar: () => void }) {
  const { t } = useI18n();
  useProtegerEcra();
  const trocar = <Ligacao label={t('verificacao.trocar')} onPress={onTrocar} />;
  if (nome !== null) return <Linha icon="clipboard-list" title={nome} fim={trocar} />;
  const miniatura = <Image source={{ uri }} aria-hidden style={{ width: 52, height: 52, borderRadius: 8 }} />;
  return <Linha inicio={miniatura} title={t('verificacao.fotoAnexada')} fim={trocar} />;
}

import { useState } from 'react';
import { snapshotUrl } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { Aviso, Cartao, FotoComToken, Ligacao, Pilha } from '@/ui';

interface Props {
  analiseId: string;
  aberto: boolean;
  mostrar: (sim: boolean) => void;
}

/** The still that the server keeps of an analysis. It is a picture of a child: fetched only when asked for. */
export function MomentoMedido({ analiseId, aberto, mostrar }: Props) {
  const { t } = useI18n();
  return (
    <Pilha>
      {aberto && (
        <Cartao style={{ padding: 0, borderRadius: 12, overflow: 'hidden' }}>
          <Imagem analiseId={analiseId} />
        </Cartao>
      )}
      <Ligacao
        icon={aberto ? 'eye-off' : 'photo'}
        label={t(aberto ? 'analises.esconderImagem' : 'analises.verMomento')}
        onPress={() => mostrar(!aberto)}
      />
    </Pilha>
  );
}

function Imagem({ analiseId }: { analiseId: string }) {
  const { t } = useI18n();
  const token = useLogin()?.token ?? '';
  const [falhou, setFalhou] = useState(false);
  if (falhou) return <Aviso icon="photo" texto={t('analises.semImagem')} style={{ paddingHorizontal: 12 }} />;
  return (
    <FotoComToken
      soEmMemoria
      uri={snapshotUrl(analiseId)}
      token={token}
      aria-label={t('analises.momentoMedido')}
      resizeMode="contain"
      onError={() => setFalhou(true)}
      style={{ width: '100%', height: 220 }}
    />
  );
}

import { Component, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { consultas } from '@/shell/login';
import { BackHeader, Screen, SecondaryButton, Text } from '@/ui';
import { useFalar } from '@/ui/falar';

function EcraFalhado({ aoRepetir }: { aoRepetir: () => void }) {
  const { t } = useI18n();
  const [aRepetir, setARepetir] = useState(false);
  useFalar(t('common.screenFailed'));
  // All data are loaded anew before the screen is drawn again: what is remembered may be what it fell over. They aren't
  // dropped, since the screens below go on showing theirs.
  const repetir = () => {
    setARepetir(true);
    void consultas.refetchQueries().then(aoRepetir);
  };
  return (
    <Screen>
      <BackHeader title={t('common.error')} />
      <View testID="ecra-falhado" role="alert" collapsable={false} style={{ paddingVertical: 40 }}>
        <Text centro>{t('common.screenFailed')}</Text>
      </View>
      <SecondaryButton label={t('common.retry')} onPress={repetir} disabled={aRepetir} />
    </Screen>
  );
}

interface Estado {
  falhou: boolean;
}

/**
 * Stands in place of a screen that throws; without it React would take the whole app down. What React says of it is for
 * the console alone.
 */
export class Amparo extends Component<{ children: ReactNode }, Estado> {
  override state: Estado = { falhou: false };

  static getDerivedStateFromError(): Estado {
    return { falhou: true };
  }

  override render() {
    if (!this.state.falhou) return this.props.children;
    return <EcraFalhado aoRepetir={() => this.setState({ falhou: false })} />;
  }
}

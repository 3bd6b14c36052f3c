import { useState } from 'react';
import { View } from 'react-native';
import { copiarTexto } from '@/platform/areaDeTransferencia';
import { listarCamaras, pedirCamara } from '@/platform/camara';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import {
  BackHeader,
  Cartao,
  Fila,
  Icon,
  Label,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { Explicacao } from '@/ui/Explicacao';
import { type Camara, camaraDe, melhorFps, relatorio, type Veredicto, veredicto } from './cadencias';

const CORES = { bom: 'success', medio: 'accent', mau: 'danger' } as const;
const POSICOES: Record<string, 'camaraTraseira' | 'camaraFrontal'> = { back: 'camaraTraseira', front: 'camaraFrontal' };

/** Which frame rates the phone's cameras give, and what could be measured with them. It opens no camera. */
export function CameraDiagnostico() {
  const { t, lang } = useI18n();
  const [camaras, setCamaras] = useState<Camara[]>();
  const [copiado, setCopiado] = useState(false);

  const verificar = useAcaoLocal(
    async () => {
      setCopiado(false);
      if (!(await pedirCamara())) throw new Error(t('cameraDiagnostico.semPermissao'));
      const dispositivos = await listarCamaras();
      if (!dispositivos.length) throw new Error(t('cameraDiagnostico.semCamara'));
      setCamaras(dispositivos.map(camaraDe));
    },
    { emLinha: true, semMensagem: t('cameraDiagnostico.falhaLeitura') },
  );
  const copiar = useAcaoLocal(async (lista: Camara[]) => {
    await copiarTexto(relatorio(lista, lang));
    setCopiado(true);
  });
  const fps = camaras && melhorFps(camaras);

  return (
    <Screen>
      <BackHeader title={t('cameraDiagnostico.title')} />
      <Pilha gap={16}>
        <Explicacao texto={t('cameraDiagnostico.intro')} />
        <PrimaryButton
          icon="camera"
          label={t(camaras ? 'cameraDiagnostico.verificarDeNovo' : 'cameraDiagnostico.verificar')}
          aFazer={verificar.aFazer}
          onPress={() => verificar.fazer()}
        />
        {!!verificar.erro && (
          <Cartao cor="danger">
            <Fila gap={10}>
              <Icon name="alert-triangle" size={18} cor="danger" />
              <View style={{ flex: 1 }}>
                <Mensagem texto={verificar.erro} />
              </View>
            </Fila>
          </Cartao>
        )}
        {fps !== undefined && <CartaoDoVeredicto {...veredicto(fps, lang)} />}
        {camaras?.map((camara) => (
          <CartaoDaCamara key={camara.id} {...camara} />
        ))}
        {camaras && (
          <SecondaryButton
            icon={copiado ? 'check' : 'copy'}
            label={t(copiado ? 'cameraDiagnostico.copiado' : 'cameraDiagnostico.copiar')}
            onPress={() => copiar.fazer(camaras)}
          />
        )}
      </Pilha>
    </Screen>
  );
}

function CartaoDoVeredicto({ tom, titulo, linhas }: Veredicto) {
  return (
    <Cartao cor={CORES[tom]}>
      <Text role="heading" letra="titulo" cor={CORES[tom]}>
        {titulo}
      </Text>
      {linhas.map((linha) => (
        <Text key={linha} letra="nota" cor="text">
          {`• ${linha}`}
        </Text>
      ))}
    </Cartao>
  );
}

function CartaoDaCamara({ nome, posicao, formatos, escaloes }: Camara) {
  const { t } = useI18n();
  const conhecida = POSICOES[posicao];
  return (
    <View>
      <Label>{conhecida ? t(`cameraDiagnostico.${conhecida}`) : posicao}</Label>
      <Cartao gap={10}>
        <Text letra="nota">
          {t(formatos === 1 ? 'cameraDiagnostico.nomeUmFormato' : 'cameraDiagnostico.nomeFormatos', { nome, formatos })}
        </Text>
        {escaloes.map(({ fps, larg, alt, total }) => (
          <Fila key={fps}>
            <Text letra="forte" style={{ minWidth: 64 }}>{`${fps} fps`}</Text>
            <Text letra="nota" cor="text" style={{ flex: 1 }}>
              {t('cameraDiagnostico.melhorRes', { larg, alt })}
            </Text>
            <Text letra="nota">{total}</Text>
          </Fila>
        ))}
      </Cartao>
    </View>
  );
}

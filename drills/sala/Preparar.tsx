import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { CURRENT_ATLETA_KEY, getSetting, listAtletas } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import {
  BackHeader,
  Carregado,
  Cartao,
  Escolha,
  Espera,
  Fila,
  Icon,
  Input,
  Label,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { MAX_LEVEL, MIN_LEVEL } from '../escada';
import { CoresDaSessao } from '../multi/CoresDaSessao';
import type { MotorDaSala } from './motorDaSala';
import { type Escolhas, intervaloEmSegundos } from './regras';
import type { EstadoDaSala } from './tipos';

interface Props {
  estado: EstadoDaSala;
  motor: MotorDaSala;
  escolhas: Escolhas;
  escolher: (escolhas: Escolhas) => void;
}

async function lerAtletas() {
  const [atletas, atual] = await Promise.all([listAtletas(), getSetting(CURRENT_ATLETA_KEY)]);
  return { atletas, sugerido: atletas.find(({ id }) => id === atual) ?? atletas[0] ?? null };
}

/** The choices for a room, and the two ways into one. */
export function Preparar({ estado: { erro, ocupado, anfitriao }, motor, escolhas, escolher }: Props) {
  const { t } = useI18n();
  const carga = useCarregarLocal(['atletasDaSala'], lerAtletas, { esquecer: true });
  const [codigo, setCodigo] = useState('');
  const pagina = useRef<ScrollView>(null);
  const atleta = escolhas.atleta ?? carga.dados?.sugerido ?? null;
  const mudar = (mudancas: Partial<Escolhas>) => escolher({ ...escolhas, ...mudancas });

  // The buttons are at the foot of the page and a failure is told at its head.
  const mostrarErro = () => pagina.current?.scrollTo({ y: 0 });
  const criar = () => motor.criar({ ...escolhas, atleta }).then(mostrarErro);
  const entrar = () => motor.entrar({ ...escolhas, atleta }, codigo).then(mostrarErro);

  const paragens = [
    { value: 'rounds', label: t('drillSalaReacao.porNumEstimulos') },
    { value: 'duration', label: t('drillSalaReacao.porDuracao') },
  ] as const;
  const ligacoes = [
    { value: 'online', label: t('drillSalaReacao.online') },
    { value: 'offline', label: t('drillSalaReacao.offlineBluetooth') },
  ] as const;

  return (
    <Screen ref={pagina}>
      <BackHeader title={t('drillSalaReacao.title')} />
      <Pilha gap={20}>
        <Mensagem texto={erro} />
        <Cartao>
          <Fila gap={12}>
            <Icon name="devices" size={22} />
            <Text letra="nota" style={{ flex: 1 }}>
              {t('drillSalaReacao.infoConfig')}
            </Text>
          </Fila>
        </Cartao>

        <Pilha gap={0}>
          <Label>{t('drillSalaReacao.atletaEsteDispositivo')}</Label>
          <Carregado carga={carga} espera={<Espera pequena />}>
            {({ atletas }) =>
              atletas.length === 0 ? (
                <Text letra="nota">{t('drillSalaReacao.semAtletas')}</Text>
              ) : (
                <Escolha
                  label={t('drillSalaReacao.atletaEsteDispositivo')}
                  opcoes={atletas.map(({ id, nome }) => ({ value: id, label: nome }))}
                  value={atleta?.id}
                  onChange={(escolhido) => mudar({ atleta: atletas.find(({ id }) => id === escolhido) })}
                />
              )
            }
          </Carregado>
        </Pilha>

        <Pilha gap={4}>
          <Label>{t('drillSalaReacao.dificuldadeAnfitriao')}</Label>
          <DifficultySlider
            value={escolhas.nivel}
            onChange={(nivel) => mudar({ nivel })}
            min={MIN_LEVEL}
            max={MAX_LEVEL}
          />
          <Text letra="detalhe">{t('drillSalaReacao.intervaloHint', { s: intervaloEmSegundos(escolhas.nivel) })}</Text>
        </Pilha>

        <Pilha>
          <Escolha
            legenda
            label={t('drillSalaReacao.paragem')}
            opcoes={paragens}
            value={escolhas.paragem}
            onChange={(paragem) => mudar({ paragem })}
          />
          <Input
            aria-label={paragens[escolhas.paragem === 'rounds' ? 0 : 1].label}
            value={escolhas.valor}
            onChangeText={(valor) => mudar({ valor })}
            keyboardType="number-pad"
            maxLength={4}
          />
        </Pilha>

        <Pilha>
          <Escolha
            legenda
            forma="segmentos"
            label={t('drillSalaReacao.ligacao')}
            opcoes={ligacoes}
            value={escolhas.ligacao}
            onChange={(ligacao) => mudar({ ligacao })}
          />
          {escolhas.ligacao === 'offline' && <Text letra="detalhe">{t('drillSalaReacao.offlineHint')}</Text>}
        </Pilha>

        <CoresDaSessao value={escolhas.cores} onChange={(cores) => mudar({ cores })} />

        <Pilha gap={12}>
          <PrimaryButton label={t('drillSalaReacao.criarSala')} aFazer={ocupado} onPress={criar} />
          <Text letra="nota" centro>
            {t('drillSalaReacao.ouEntrarCodigo')}
          </Text>
          <Input
            aria-label={t('drillSalaReacao.codigoDaSala')}
            value={codigo}
            onChangeText={setCodigo}
            onSubmitEditing={entrar}
            placeholder="000000"
            keyboardType="number-pad"
            autoCapitalize="characters"
            maxLength={6}
            style={{ fontSize: 22, letterSpacing: 6, textAlign: 'center' }}
          />
          <SecondaryButton
            label={t('drillSalaReacao.entrar')}
            disabled={ocupado}
            aFazer={ocupado && !anfitriao}
            onPress={entrar}
          />
        </Pilha>
      </Pilha>
    </Screen>
  );
}

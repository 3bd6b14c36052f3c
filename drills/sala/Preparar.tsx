import { CURRENT_ATLETA_KEY, getSetting, listAtletas } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { BackHeader, Carregado, Escolha, Espera, Input, Label, Pilha, Screen, Text } from '@/ui';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { MAX_LEVEL, MIN_LEVEL } from '../escada';
import { CoresDaSessao } from '../multi/CoresDaSessao';
import { CriarOuEntrar } from '../multi/CriarOuEntrar';
import { ErroDaSala } from '../multi/ErroDaSala';
import { EscolhaDaLigacao } from '../multi/EscolhaDaLigacao';
import { Explicacao } from '../multi/Explicacao';
import { useErroNoTopo } from '../multi/useErroNoTopo';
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
export function Preparar({ estado, motor, escolhas, escolher }: Props) {
  const { t } = useI18n();
  const carga = useCarregarLocal(['atletasDaSala'], lerAtletas, { esquecer: true });
  // On a new phone somebody may be here before their athletes are.
  useSincronizarAoFocar(carga.recarregar);
  const [pagina, mostrarErro] = useErroNoTopo();
  const atleta = escolhas.atleta ?? carga.dados?.sugerido ?? null;
  const mudar = (mudancas: Partial<Escolhas>) => escolher({ ...escolhas, ...mudancas });

  const criar = () => motor.criar({ ...escolhas, atleta }).then(mostrarErro);
  const entrar = (codigo: string) => motor.entrar({ ...escolhas, atleta }, codigo).then(mostrarErro);

  const paragens = [
    { value: 'rounds', label: t('drillSalaReacao.porNumEstimulos') },
    { value: 'duration', label: t('drillSalaReacao.porDuracao') },
  ] as const;

  return (
    <Screen ref={pagina}>
      <BackHeader title={t('drillSalaReacao.title')} />
      <Pilha gap={20}>
        <ErroDaSala texto={estado.erro} />
        <Explicacao icon="devices" texto={t('drillSalaReacao.infoConfig')} />

        <Pilha gap={0}>
          <Label campo>{t('drillSalaReacao.atletaEsteDispositivo')}</Label>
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
          <Label campo>{t('drillSalaReacao.dificuldadeAnfitriao')}</Label>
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

        <EscolhaDaLigacao
          textos="drillSalaReacao"
          value={escolhas.ligacao}
          onChange={(ligacao) => mudar({ ligacao })}
        />
        <CoresDaSessao textos="drillSalaReacao" value={escolhas.cores} onChange={(cores) => mudar({ cores })} />
        <CriarOuEntrar
          rotulos={{
            criar: t('drillSalaReacao.criarSala'),
            ou: t('drillSalaReacao.ouEntrarCodigo'),
            entrar: t('drillSalaReacao.entrar'),
          }}
          letraDoCodigo={{ fontSize: 22, letterSpacing: 6 }}
          {...{ estado, criar, entrar }}
        />
      </Pilha>
    </Screen>
  );
}

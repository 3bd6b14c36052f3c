/*
 * Shows the form that comes before a room: who plays on this phone, the difficulty, when to stop,
 * the connection and the colours, then creating a room or joining one by code. The choices live
 * with the parent: each control sends a change through `mudar`, which passes a complete new
 * `Escolhas` up, and the new value returns as a prop. The list of athletes is loaded separately,
 * so the rest of the form doesn't wait for it. Creating and joining both hand the current choices
 * to `motor`, whose errors come back in `estado.erro`.
 */
import { atletasARegistar, type QuemTreina, quemTreina } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { BackHeader, Carregado, Escolha, Espera, Input, Label, Mensagem, Pilha, Screen, SemRegistos, Text } from '@/ui';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { Explicacao } from '@/ui/Explicacao';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { MAX_LEVEL, MIN_LEVEL } from '../escada';
import { CoresDaSessao } from '../multi/CoresDaSessao';
import { CriarOuEntrar } from '../multi/CriarOuEntrar';
import { ErroDaSala } from '../multi/ErroDaSala';
import { EscolhaDaLigacao } from '../multi/EscolhaDaLigacao';
import { useErroNoTopo } from '../multi/useErroNoTopo';
import type { MotorDaSala } from './motorDaSala';
import { type Escolhas, intervaloEmSegundos } from './regras';
import type { EstadoDaSala } from './tipos';

interface Props {
  estado: EstadoDaSala;
  motor: MotorDaSala;
  /**
   * `escolhas.atleta` has three states: undefined while nobody has been chosen, null for a
   * deliberate "nobody", or the chosen athlete.
   */
  escolhas: Escolhas;
  /**
   * Takes the whole set of choices, not just the changed part.
   */
  escolher: (escolhas: Escolhas) => void;
}

/**
 * `dataNascimento` is optional because the entry from `quemTreina` may stand in this list too, and
 * its type doesn't promise one.
 */
type Jogador = QuemTreina & Partial<Pick<Atleta, 'dataNascimento'>>;

/** Who may play on this phone, and who plays until somebody is chosen. */
async function lerAtletas(): Promise<{ atletas: Jogador[]; atual: QuemTreina | null }> {
  // The two reads run side by side, and if either fails the whole load fails.
  const [atletas, atual] = await Promise.all([atletasARegistar(), quemTreina()]);
  // An `atual` without an id is put first, so that the picker has an option to show as selected.
  // One with an id is not added, which avoids listing it twice when `atletas` holds it already.
  return { atletas: atual && !atual.id ? [atual, ...atletas] : atletas, atual };
}

/** The choices for a room, and the two ways into one. */
export function Preparar({ estado, motor, escolhas, escolher }: Props) {
  const { t } = useI18n();
  // This one load feeds the picker, is read again through `recarregar`, and its `estado` drives
  // the guard at the foot of the form.
  const carga = useCarregarLocal(['atletasDaSala'], lerAtletas, { esquecer: true });
  // On a new phone somebody may open this screen before the first sync has brought their athletes.
  useSincronizarAoFocar(carga.recarregar);
  // `pagina` must stay on the `Screen` as its ref, since it comes from the same hook as
  // `mostrarErro`.
  const [pagina, mostrarErro] = useErroNoTopo();
  // The changes are spread last, so a key that is present with undefined still overwrites:
  // `mudar({ atleta: undefined })` takes an earlier choice back. Two calls within one render would
  // both start from the same `escolhas`, and the later would undo the earlier.
  const mudar = (mudancas: Partial<Escolhas>) => escolher({ ...escolhas, ...mudancas });

  // `mostrarErro` runs once the attempt has resolved, not when the button is pressed.
  const criar = () => motor.criar(escolhas).then(mostrarErro);
  const entrar = (codigo: string) => motor.entrar(escolhas, codigo).then(mostrarErro);

  // The order matters: the input below takes its label by position, 0 for 'rounds' and 1 for
  // 'duration'. `as const` keeps the values as literals, so that `paragem` gets one of the two and
  // not any string.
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
            {({ atletas, atual }) => (
              <EscolhaDoAtleta
                atletas={atletas}
                value={escolhas.atleta === undefined ? atual : escolhas.atleta}
                onChange={(atleta) => mudar({ atleta })}
              />
            )}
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
          estado={estado}
          criar={criar}
          entrar={entrar}
        />
        {/* The athletes appear above the rest once they are loaded, and move it down under the finger. */}
        <ResguardoAoMudar de={carga.estado} />
      </Pilha>
    </Screen>
  );
}

/** The picker's value for the account's own athlete, whose profile has yet to come; null is nobody. */
const A_CAMINHO = '';

interface PropsDoAtleta {
  atletas: readonly Jogador[];
  /**
   * Already resolved by the caller: the chosen athlete, or `atual` while the choice is undefined.
   */
  value: QuemTreina | null;
  /**
   * Reports undefined when the entry without an id is picked, which returns the choice to `atual`.
   * If a later load brings that athlete with an id, the picker follows by itself. Null means
   * nobody.
   */
  onChange: (atleta: Escolhas['atleta']) => void;
}

function EscolhaDoAtleta({ atletas, value, onChange }: PropsDoAtleta) {
  const { t } = useI18n();
  // An account of type 'atleta' keeps the picker even with an empty list, where "nobody" is then
  // the sole option.
  const eAtleta = useLogin()?.user.tipo === 'atleta';
  // Built from the same list as the options, so that names are told apart among exactly those
  // shown.
  const nomeDe = nomesDistintos(atletas);
  if (atletas.length === 0 && !eAtleta) {
    return (
      <SemRegistos pequeno>
        <Text letra="nota">{t('drillSalaReacao.semAtletas')}</Text>
      </SemRegistos>
    );
  }
  // The picker works with ids, not objects: a reload makes new objects, but the same id still
  // matches. An athlete without an id goes in as `A_CAMINHO`, and null stays null. On the way
  // back, an id that isn't in the list becomes null, and the warning below appears.
  return (
    <Pilha>
      <Escolha<string | null>
        label={t('drillSalaReacao.atletaEsteDispositivo')}
        opcoes={[
          { value: null, label: t('drillSalaReacao.atletaNenhum') },
          ...atletas.map((atleta) => ({ value: atleta.id ?? A_CAMINHO, label: nomeDe(atleta) })),
        ]}
        value={value && (value.id ?? A_CAMINHO)}
        onChange={(id) => onChange(id === A_CAMINHO ? undefined : (atletas.find((a) => a.id === id) ?? null))}
      />
      {!value && <Mensagem cor="aviso" texto={t('drillSalaReacao.semAtletaSelecionado')} />}
    </Pilha>
  );
}

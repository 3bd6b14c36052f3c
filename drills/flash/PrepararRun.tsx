/*
 * Prepares the next run on the command phone while targets join the room. The pace choices belong
 * to the caller and go back to it as a whole new object at each change, while the chosen athlete
 * is kept here and is gone once this view closes. Starting joins the two and hands them to
 * `motor.iniciarRun`, whose result goes to `mostrarErro`. The number fields hold text throughout,
 * so what is typed still has to be read as a number afterwards.
 */
import { useState } from 'react';
import { atletasARegistar } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import {
  BackHeader,
  Carregado,
  Escolha,
  Espera,
  Input,
  Interruptor,
  Label,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  SemRegistos,
  Text,
} from '@/ui';
import { DifficultySlider } from '@/ui/DifficultySlider';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { MAX_LEVEL, MIN_LEVEL, resolveDifficulty } from '../escada';
import { CodigoDaSala } from '../multi/CodigoDaSala';
import { ComoEntrar } from '../multi/ComoEntrar';
import { useErroNoTopo } from '../multi/useErroNoTopo';
import { useVoltarDaSala } from '../multi/useVoltarDaSala';
import { avisoDoFlash } from './avisoDoFlash';
import type { MotorDoFlash } from './motorDoFlash';
import { lerInteiro, type RitmoDaRun, segundos } from './regras';
import type { EstadoDoFlash } from './tipos';

/**
 * The naming function is built from the whole list before a single label is made. The value is the
 * id, so the choice doesn't depend on how a name is written.
 */
const comNomes = (atletas: readonly Atleta[]) => {
  const nomeDe = nomesDistintos(atletas);
  return atletas.map((atleta) => ({ value: atleta.id, label: nomeDe(atleta) }));
};

/**
 * `escolhas` lives in `FlashScreen`, so it outlasts this view, which closes as soon as a run
 * starts. `sair` asks for confirmation when a run would be lost; `motor.sair` leaves without that
 * question.
 */
interface Props {
  estado: EstadoDoFlash;
  motor: MotorDoFlash;
  sair: () => void;
  escolhas: RitmoDaRun;
  escolher: (escolhas: RitmoDaRun) => void;
}

/** The command phone between runs: the code for the targets, and who runs next and how. */
export function PrepararRun({ estado, motor, sair, escolhas, escolher }: Props) {
  const { t } = useI18n();
  const carga = useCarregarLocal(['atletasDoFlash'], atletasARegistar, { esquecer: true });
  // On a new phone the coach may open this screen before the first sync has brought the athletes.
  useSincronizarAoFocar(carga.recarregar);
  // This decides only which text stands in for an empty list.
  const eAtleta = useLogin()?.user.tipo === 'atleta';
  const [pagina, mostrarErro] = useErroNoTopo();
  // The back arrow gets `motor.sair` itself, with a flag that is true from the first target on,
  // whereas the button at the bottom calls the `sair` of the props.
  const voltar = useVoltarDaSala(estado.alvos.length > 0, motor.sair);
  // The athlete isn't among the choices that outlast a run: the next child's time would be stored as the last one's.
  const [quem, escolherQuem] = useState<string>();
  // The changes are laid over the choices of this render. Two calls in one handler would both
  // start from the same old object and the second would undo the first, so fields that change
  // together belong in one call.
  const mudar = (mudancas: Partial<RitmoDaRun>) => escolher({ ...escolhas, ...mudancas });
  const iniciar = () => {
    // Only the id is kept, and the athlete is looked up at the press, so a reloaded list gives its
    // current data. With no choice, no loaded list, or an id that is no longer in it, `atleta` is
    // null, and `motor.iniciarRun` has to deal with that.
    const atleta = carga.dados?.find(({ id }) => id === quem) ?? null;
    return motor.iniciarRun({ ...escolhas, atleta }).then(mostrarErro);
  };
  // These labels serve both the choice and the number field below it, so the field's name follows
  // the chosen stop. A switch changes `paragem` alone: a 20 typed as a number of targets stays and
  // then stands for the duration.
  const paragens = { targets: t('drillFlash.porNumAlvos'), duration: t('drillFlash.porDuracao') };

  // Switching the timeout off hides its field but keeps its text, which is back when it is
  // switched on again. The pause in the last hint comes from `resolveDifficulty`, as does the one
  // `abrirRun` gives the run, so the two agree.
  return (
    <Screen ref={pagina}>
      <BackHeader title={t('drillFlash.title')} onBack={voltar} />
      <Pilha gap={20}>
        <Mensagem centro texto={avisoDoFlash(estado)} />
        <Pilha gap={6} style={{ alignItems: 'center' }}>
          <Label campo>{t('drillFlash.codigoAlvos')}</Label>
          <CodigoDaSala grande codigo={estado.sala?.code} />
          <ComoEntrar codigo={estado.sala?.code} />
          <Text role="status" aria-live="polite" letra="forte">
            {t('drillFlash.alvosLigados', { n: estado.alvos.length })}
          </Text>
        </Pilha>

        <Pilha gap={0}>
          <Label campo>{t('drillFlash.atleta')}</Label>
          <Carregado carga={carga} espera={<Espera pequena />}>
            {(atletas) =>
              atletas.length === 0 ? (
                <SemRegistos pequeno>
                  <Text letra="nota">{t(eAtleta ? 'drillFlash.semPerfil' : 'drillFlash.semAtletas')}</Text>
                </SemRegistos>
              ) : (
                <Escolha
                  label={t('drillFlash.atleta')}
                  opcoes={comNomes(atletas)}
                  value={quem}
                  onChange={escolherQuem}
                />
              )
            }
          </Carregado>
        </Pilha>

        <Pilha>
          <Escolha
            legenda
            label={t('drillFlash.paragem')}
            opcoes={(['targets', 'duration'] as const).map((value) => ({ value, label: paragens[value] }))}
            value={escolhas.paragem}
            onChange={(paragem) => mudar({ paragem })}
          />
          <Numero label={paragens[escolhas.paragem]} value={escolhas.valor} onChange={(valor) => mudar({ valor })} />
        </Pilha>

        <Pilha>
          <Interruptor
            title={t('drillFlash.timeoutPorAlvo')}
            value={escolhas.comTimeout}
            onValueChange={(comTimeout) => mudar({ comTimeout })}
          />
          {escolhas.comTimeout && (
            <Numero
              label={t('drillFlash.timeoutPorAlvo')}
              value={escolhas.timeout}
              onChange={(timeout) => mudar({ timeout })}
            />
          )}
          <Text letra="detalhe">
            {escolhas.comTimeout
              ? t('drillFlash.timeoutHint', { s: segundos(lerInteiro(escolhas.timeout), 2) })
              : t('drillFlash.timeoutDesligado')}
          </Text>
        </Pilha>

        <Pilha gap={4}>
          <Label campo>{t('drillFlash.dificuldadeRitmo')}</Label>
          <DifficultySlider
            value={escolhas.nivel}
            onChange={(nivel) => mudar({ nivel })}
            min={MIN_LEVEL}
            max={MAX_LEVEL}
          />
          <Text letra="detalhe">
            {t('drillFlash.ritmoHint', { s: segundos(resolveDifficulty(escolhas.nivel).intervalMs) })}
          </Text>
        </Pilha>

        <Pilha gap={12}>
          <PrimaryButton label={t('drillFlash.iniciarRun')} aFazer={estado.ocupado} onPress={iniciar} />
          <SecondaryButton label={t('drillFlash.sair')} onPress={sair} />
        </Pilha>
      </Pilha>
    </Screen>
  );
}

/**
 * Value and change are both text, so the field can be empty while someone types. The keypad is
 * only a hint to the system and a paste may bring other characters, so the reader of the text must
 * cope with them. Six characters allow 999999 at most.
 */
function Numero({ label, value, onChange }: { label: string; value: string; onChange: (texto: string) => void }) {
  return <Input aria-label={label} value={value} onChangeText={onChange} keyboardType="number-pad" maxLength={6} />;
}

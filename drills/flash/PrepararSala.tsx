/*
 * Offers the two ways into a room: creating one as the command phone, or joining one as a target
 * with a code. The choices are held by the caller, and both ways pass them to `motor`, joining
 * with the code as well. What either call resolves to goes to `mostrarErro`, while `estado.erro`
 * has its own place at the top.
 */
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { BackHeader, Linha, Pilha, Screen } from '@/ui';
import { Explicacao } from '@/ui/Explicacao';
import { CoresDaSessao } from '../multi/CoresDaSessao';
import { CriarOuEntrar } from '../multi/CriarOuEntrar';
import { ErroDaSala } from '../multi/ErroDaSala';
import { EscolhaDaLigacao } from '../multi/EscolhaDaLigacao';
import { useErroNoTopo } from '../multi/useErroNoTopo';
import type { MotorDoFlash } from './motorDoFlash';
import type { EscolhasDaSala } from './regras';
import type { EstadoDoFlash } from './tipos';

/**
 * `FlashScreen` holds `escolhas`, so they are still there when a room has ended and this view
 * opens again.
 */
interface Props {
  estado: EstadoDoFlash;
  motor: MotorDoFlash;
  escolhas: EscolhasDaSala;
  escolher: (escolhas: EscolhasDaSala) => void;
}

/** The choices for a room, the two ways into one, and the way to the past ones. */
export function PrepararSala({ estado, motor, escolhas, escolher }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  // `pagina` has to be the ref of this view's `Screen`, since the hook pairs it with
  // `mostrarErro`.
  const [pagina, mostrarErro] = useErroNoTopo();
  // Each change must spread `escolhas` first, because `escolher` replaces the whole object:
  // without the spread, a new `cores` would drop `ligacao`.
  return (
    <Screen ref={pagina}>
      <BackHeader title={t('drillFlash.title')} />
      <Pilha gap={20}>
        <ErroDaSala texto={estado.erro} />
        <Explicacao icon="bolt" texto={t('drillFlash.infoConfig')} />
        <EscolhaDaLigacao
          textos="drillFlash"
          value={escolhas.ligacao}
          onChange={(ligacao) => escolher({ ...escolhas, ligacao })}
        />
        <CoresDaSessao
          textos="drillFlash"
          value={escolhas.cores}
          onChange={(cores) => escolher({ ...escolhas, cores })}
        />
        <CriarOuEntrar
          rotulos={{
            criar: t('drillFlash.criarSala'),
            ou: t('drillFlash.ouSerAlvo'),
            entrar: t('drillFlash.entrarComoAlvo'),
          }}
          estado={estado}
          letraDoCodigo={{ fontSize: 26, letterSpacing: 8 }}
          criar={() => motor.criar(escolhas).then(mostrarErro)}
          entrar={(codigo) => motor.entrar(escolhas, codigo).then(mostrarErro)}
        />
        <Linha
          abre
          icon="history"
          title={t('drillFlash.historicoSessoes')}
          onPress={() => abrir('drills/flash-history')}
        />
      </Pilha>
    </Screen>
  );
}

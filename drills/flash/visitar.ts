import type { RoomTransport } from '@/ble/deviceMessage';
import { criarAnfitriaoBle, criarConvidadoBle, type EstadoDaLigacao } from '@/ble/ligar';
import { API_BASE, getAuth } from '@/data/api';
import { t } from '@/shell/traducao';
import { getDeviceId } from '../ligacao/getDeviceId';
import type { AmbienteDaSala } from '../multi/ambiente';
import { type Ecra, mensagemDe } from '../multi/criarVisitas';
import { criarEscuta } from '../multi/mensagens';
import { comoAlvo } from './comoAlvo';
import { comoComando } from './comoComando';
import { createBleFlashCommands } from './createBleFlashCommands';
import { createServerFlashCommands } from './createServerFlashCommands';
import type { EscolhasDaSala } from './regras';
import type { EstadoDoFlash, Papel } from './tipos';

interface Pedido {
  ambiente: AmbienteDaSala;
  escolhas: EscolhasDaSala;
  /** Without a code the phone makes the room and commands it. */
  codigo: string | null;
  ecraAberto: () => boolean;
}

/** One phone's stay in one Flash room: the way in, its role there, and the way out. */
export function visitar({ ambiente, escolhas, codigo, ecraAberto }: Pedido, ecra: Ecra<EstadoDoFlash>) {
  let aberta = true;
  let transport: RoomTransport | null = null;
  let papel: Papel | null = null;

  const mudar: typeof ecra.mudar = (mudancas) => {
    if (aberta) ecra.mudar(mudancas);
  };

  function onEstado(ligacao: EstadoDaLigacao): void {
    if (!aberta || ecra.ler().fase === 'idle') return;
    // An error from before the link changed is out of date.
    mudar({ ligacao, erro: null });
    papel?.aoMudarLigacao?.(ligacao);
  }

  function peloServidor(token: string) {
    const { tempoReal } = ambiente;
    if (!tempoReal) throw new Error(t('drillFlash.indisponivelBuild'));
    return {
      comandos: createServerFlashCommands(
        () => token,
        ecraAberto,
        (luz) => papel?.aoFalharEnvio?.(luz),
      ),
      criarTransporte: () =>
        ambiente.criarCanal({ ...tempoReal, apiBaseUrl: API_BASE, authToken: token }, onEstado, (contas) =>
          papel?.aoMudarContas?.(contas),
        ),
    };
  }

  async function porBluetooth() {
    if (!(await ambiente.pedirPermissoesBle())) throw new Error(t('drillFlash.semPermissoesBle'));
    const { aparelho } = ambiente;
    const naoSeguiu = ({ message: msg }: Error) => {
      mudar({ erro: t('drillFlash.bleErro', { msg }) });
      papel?.aoFalharEnvio?.();
    };
    return {
      comandos: createBleFlashCommands(() => transport, naoSeguiu, aparelho),
      criarTransporte: () => (codigo === null ? criarAnfitriaoBle(aparelho) : criarConvidadoBle(onEstado, aparelho)),
    };
  }

  async function entrar(): Promise<void> {
    const auth = await getAuth();
    if (!auth) throw new Error(t('drillFlash.loginPrimeiro'));
    const deviceId = await getDeviceId();
    if (!aberta) return;
    const { comandos, criarTransporte } =
      escolhas.ligacao === 'online' ? peloServidor(auth.token) : await porBluetooth();
    const sala = await (codigo === null
      ? comandos.createRoom(deviceId, escolhas.cores)
      : comandos.joinRoom(codigo, deviceId));
    if (!aberta) return;

    mudar({ sala });
    transport = criarTransporte();
    const doOutroLado = codigo === null ? 'convidado' : 'anfitriao';
    const ouvir = criarEscuta('flash', transport, escolhas.ligacao === 'online' ? 'servidor' : doOutroLado);
    papel = (codigo === null ? comoComando : comoAlvo)({
      ambiente,
      escolhas,
      deviceId,
      userId: auth.user.id,
      sala,
      comandos,
      ouvir,
      ler: ecra.ler,
      mudar,
      aberta: () => aberta,
      falhou: (erro) => mudar({ erro: mensagemDe(erro) }),
    });
    await transport.join(sala.code);
    if (aberta) await papel.ligado();
    mudar({ ocupado: false });
  }

  return {
    entrar,
    papel: () => papel,
    async sair(): Promise<void> {
      aberta = false;
      // Failures are ignored: the person has left the room.
      await papel?.fechar().catch(() => {});
      await transport?.leave().catch(() => {});
    },
  };
}

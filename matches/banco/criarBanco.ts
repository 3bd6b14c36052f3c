import { type EventoDeJogo, recusouDeVez, type TipoDeEvento } from '@/data/api';
import { t } from '@/shell/traducao';
import { ditoPorOutro } from '../registos/ditoPorOutro';
import { titularesDe } from '../registos/emCampo';
import { encaixar } from '../registos/encaixar';
import { ultimoMinuto } from '../registos/eventos';
import { DURACAO } from '../registos/jogo';
import { criarEnvio, type PortasDoEnvio } from './criarEnvio';
import { criarVista, duracaoDe, type EstadoDoBanco, registados, relogioDeHoje } from './criarVista';
import { assistir, type Criar, desfazer, repetidoPor } from './fila';
import { aindaSeCorrige, type GoloEmAberto, MINUTO_DO_GOLO } from './golo';
import {
  andar,
  inicioDaSegunda,
  MINUTO,
  meioDoJogo,
  minutoDoRegisto,
  pausar,
  pelosRegistos,
  RELOGIO_PARADO,
  type RelogioDeJogo,
  segundaParte,
} from './relogio';

interface Portas extends PortasDoEnvio {
  /** Writes must land in the order of the calls. */
  guardar(estado: EstadoDoBanco): Promise<void>;
  novoCop(): string;
}

/** The one owner of a game's bench: it keeps every change on the phone, and sends its queue while it is open. */
export function criarBanco(guardado: EstadoDoBanco, portas: Portas) {
  const vista = criarVista(guardado, portas.guardar);
  const envio = criarEnvio(vista, portas);
  const { ver, mostrar, mudar } = vista;

  function mudarFila(fila: EstadoDoBanco['fila'], repetidos: EstadoDoBanco['repetidos'] = []): void {
    void mudar({ fila, golo: null, repetidos });
    void envio.enviar();
  }

  /** The coach goes on, and has read what he was told. */
  function seguir(): void {
    if (ver().repetidos.length) void mudar({ repetidos: [] });
  }

  /** Lets the open goal be sent, while its question stays on the screen. */
  function soltarGolo(): void {
    const { golo } = ver();
    if (!golo?.retido) return;
    mostrar({ golo: { ...golo, retido: false } });
    void envio.enviar();
  }

  function contarMinuto({ cop, desde }: GoloEmAberto): void {
    portas.daquiA(MINUTO_DO_GOLO, () => {
      const { golo } = ver();
      if (golo?.cop !== cop || golo.desde !== desde) return;
      soltarGolo();
      // By now an answer to the question who scored would be about another goal.
      if (golo.aCorrigir) mostrar({ golo: null });
    });
  }

  function acertarRelogio(relogio: RelogioDeJogo): void {
    void mudar({ relogio, repetidos: [] });
    soltarGolo();
  }

  const ultimo = () => ultimoMinuto(registados(ver()));
  const relogioAVista = () => pelosRegistos(relogioDeHoje(ver(), portas.agora()), ultimo(), duracaoDe(ver()));

  /** The goal whose scorer is being put right: the next one that is told takes its place. */
  function errado(tipo: TipoDeEvento): GoloEmAberto | null {
    const { golo } = ver();
    return tipo === 'golo' && golo?.aCorrigir ? golo : null;
  }

  function semErrado(tipo: TipoDeEvento): EstadoDoBanco['fila'] {
    const golo = errado(tipo);
    if (!golo) return ver().fila;
    return desfazer(ver().fila, { client_op_id: golo.cop }, portas.novoCop(), ver().ficha?.eventos ?? []);
  }

  /** A record at the clock's minute, moved by `acerto`, or at the next one at which it can have happened. */
  function criar(tipo: TipoDeEvento, acerto: number, atleta_id: string | null, atleta2_id: string | null): Criar {
    const cop = portas.novoCop();
    const eventos = registados(ver());
    const minuto = minutoDoRegisto(relogioAVista(), portas.agora(), duracaoDe(ver()), {
      acerto,
      eventos,
      doGolo: errado(tipo)?.minuto,
    });
    // A minute that is moved up puts a late clock right: nothing is told before it happens.
    const momento = portas.agora() + Math.min(0, acerto) * MINUTO;
    const aVista = ver().ficha?.eventos.findLast(({ visto = momento }) => visto < momento - MINUTO);
    // A yellow card stands only in the list, and whoever overlooks it there would send her off.
    const sabe = tipo === 'amarelo' ? undefined : aVista?.id;
    const dados: Criar['dados'] = { tipo, minuto, atleta_id, atleta2_id, client_op_id: cop, momento, sabe };
    // An event that another phone has told already isn't fitted in again: it stands where he put it.
    const mudados = ditoPorOutro(eventos, dados)
      ? null
      : encaixar(titularesDe(ver().ficha?.convocatoria ?? []), eventos, dados);
    return { op: 'criar', cop, dados: { ...dados, minuto: mudados?.get(dados) ?? minuto } };
  }

  return {
    ver,
    ouvir: vista.ouvir,
    abrir: envio.abrir,
    carregar: envio.carregar,
    insistir: envio.insistir,
    largarFicha: envio.largarFicha,
    fechar: envio.fechar,
    esquecer: envio.esquecer,

    andar: () => acertarRelogio(andar(relogioAVista(), portas.agora())),
    /** Starts the clock from zero, since what it has run so far was a try. */
    comecarDeNovo: () => acertarRelogio(andar(RELOGIO_PARADO, portas.agora())),
    comecarSegundaDeNovo: () => acertarRelogio(andar(inicioDaSegunda(relogioAVista()), portas.agora())),
    pausar: () => acertarRelogio(pausar(ver().relogio, portas.agora())),
    segundaParte: () =>
      acertarRelogio(segundaParte(ver().relogio, portas.agora(), ultimo(), meioDoJogo(duracaoDe(ver())))),

    /**
     * Where the server can't be asked, the length waits like a record and counts meanwhile. Rejects when the server
     * refuses it, or would.
     */
    async definirDuracao(minutos: number): Promise<void> {
      const operacao = { op: 'duracao', cop: portas.novoCop(), minutos } as const;
      try {
        if (await envio.mandarJa(operacao)) return;
      } catch (erro) {
        if (recusouDeVez(erro)) throw erro;
      }
      if (minutos < DURACAO.min || minutos > DURACAO.max) throw new Error(t('banco.duracaoFora', DURACAO));
      mudarFila([...ver().fila, operacao]);
    },

    registar: (tipo: TipoDeEvento, acerto: number, atleta: string | null = null, atleta2: string | null = null) =>
      mudarFila([...semErrado(tipo), criar(tipo, acerto, atleta, atleta2)]),
    /** A goal counts from its scorer on. Who assisted is asked, and added to it whenever it is told. */
    marcar(acerto: number, marcador: string): void {
      const novo = criar('golo', acerto, marcador, null);
      const golo: GoloEmAberto = {
        cop: novo.cop,
        marcador,
        minuto: novo.dados.minuto,
        desde: portas.agora(),
        // A goal that replaces a wrong one is held back only if that one hasn't been sent either.
        retido: errado('golo')?.retido ?? true,
        aCorrigir: false,
      };
      void mudar({ fila: [...semErrado('golo'), novo], golo, repetidos: [] });
      contarMinuto(golo);
      void envio.enviar();
    },
    /**
     * Leads back from who assisted to who scored. False once that minute is over, or where the goal was taken for another
     * phone's: the next goal is another one.
     */
    corrigirMarcador(): boolean {
      const { golo } = ver();
      const agora = portas.agora();
      if (!golo || !aindaSeCorrige(golo, agora) || repetidoPor(registados(ver()), golo.cop)) return false;
      const aCorrigir = { ...golo, desde: agora, aCorrigir: true };
      mostrar({ golo: aCorrigir });
      contarMinuto(aCorrigir);
      return true;
    },
    /**
     * Ends the question of the goal, if one is open; null says that nobody assisted, or that nobody answered. What the
     * coach is told of that goal stays for him to read.
     */
    assistir(atleta2_id: string | null): void {
      const { golo, fila, repetidos } = ver();
      if (golo) mudarFila(atleta2_id ? assistir(fila, golo.cop, atleta2_id, portas.novoCop()) : fila, repetidos);
    },
    soltarGolo,
    seguir,
    desfazer: (evento: Pick<EventoDeJogo, 'id' | 'client_op_id'>) =>
      mudarFila(desfazer(ver().fila, evento, portas.novoCop(), ver().ficha?.eventos ?? [])),
  };
}
export type BancoDoJogo = ReturnType<typeof criarBanco>;

import { CODIGOS_DE_ERRO } from '@/platform/bluetooth.tipos';
import type { Fio, Pedido, Resposta, Sinal } from '@/platform/radio.tipos';

/** How a phone's Bluetooth behaves. A link suffers from both its ends. */
export interface CondicoesDoRadio {
  /** The chance, from 0 to 1, that a frame is lost. Nobody hears of a lost notification; a write fails. */
  perda: number;
  /** Each way takes `atrasoMs` and up to `variacaoMs` more. Frames keep their order. */
  atrasoMs: number;
  variacaoMs: number;
  /** The highest MTU that it grants. */
  mtu: number;
  /** Out of range: its links break, and it neither finds nor is found. */
  cortado: boolean;
  /** The same, but the phone knows: its Bluetooth is off. */
  desligado: boolean;
}

export const RADIO_NORMAL: CondicoesDoRadio = {
  perda: 0,
  atrasoMs: 0,
  variacaoMs: 0,
  mtu: 517,
  cortado: false,
  desligado: false,
};

export interface AmbienteDoRadio {
  aleatorio?: () => number;
  esperar?: (ms: number, fazer: () => void) => unknown;
}

/** A host's module or a guest's manager. */
interface Ponta {
  id: string;
  telefone: string;
  contar(sinal: Sinal): void;
  anuncio?: { servico: string; codigo: string };
  /** While it scans: the hosts that it was told of. */
  vistos?: Set<Ponta>;
}

type Responder = (resposta?: Resposta) => void;

interface Ligacao {
  anfitriao: Ponta;
  convidado: Ponta;
  mtu: number;
  ouve: boolean;
  /** What is on its way to each end. */
  noAr: Record<'anfitriao' | 'convidado', (() => void)[]>;
  porResponder: Set<Responder>;
}

const MTU_INICIAL = 23;
const CABECALHO_DO_PACOTE = 3;
const DESLIGADO = { erro: { message: 'BluetoothLE is powered off', errorCode: CODIGOS_DE_ERRO.desligado } };
const SEM_LIGACAO = { erro: { message: 'Device is not connected' } };
const SEM_RESPOSTA = { erro: { message: 'Characteristic write failed' } };

/** The air between simulated phones: it carries their frames as Bluetooth would, and as badly as it is told to. */
export function criarRadio({
  aleatorio = Math.random,
  esperar = (ms, fazer) => setTimeout(fazer, ms),
}: AmbienteDoRadio = {}) {
  const condicoes = new Map<string, CondicoesDoRadio>();
  const pontas = new Set<Ponta>();
  const ligacoes = new Set<Ligacao>();
  let ultimaPonta = 0;

  const de = (telefone: string) => condicoes.get(telefone) ?? RADIO_NORMAL;
  const dosDois = ({ anfitriao, convidado }: Ligacao) => [de(anfitriao.telefone), de(convidado.telefone)];
  const ligacoesDe = (ponta: Ponta) => [...ligacoes].filter((l) => l.anfitriao === ponta || l.convidado === ponta);
  const aoAlcance = (a: Ponta, b: Ponta) =>
    a.telefone !== b.telefone && [a, b].every(({ telefone }) => !de(telefone).cortado && !de(telefone).desligado);
  const perde = (ligacao: Ligacao) => dosDois(ligacao).some(({ perda }) => perda > 0 && aleatorio() < perda);
  const cortarNoMtu = (base64: string, { mtu }: Ligacao) =>
    Buffer.from(base64, 'base64').toString('base64', 0, mtu - CABECALHO_DO_PACOTE);

  function viajar(ligacao: Ligacao, para: keyof Ligacao['noAr'], chegar: () => void): void {
    const fila = ligacao.noAr[para];
    const ms = dosDois(ligacao).reduce((soma, c) => soma + c.atrasoMs + c.variacaoMs * aleatorio(), 0);
    // Whichever wait ends, it is the oldest frame that arrives: none overtakes another.
    const seguinte = () => ligacoes.has(ligacao) && fila.shift()?.();
    fila.push(chegar);
    if (ms) esperar(ms, seguinte);
    else seguinte();
  }

  /** Tells a host the smallest MTU of its guests: it cuts all its notifications to one size. */
  function contarMtu(anfitriao: Ponta): void {
    const mtus = ligacoesDe(anfitriao).flatMap(({ ouve, mtu }) => (ouve ? mtu : []));
    anfitriao.contar({ tipo: 'mtu', mtu: mtus.length ? Math.min(...mtus) : 0 });
  }

  /** Breaks a link, and what was on its way over it is lost. */
  function quebrar(ligacao: Ligacao): void {
    if (!ligacoes.delete(ligacao)) return;
    ligacao.convidado.contar({ tipo: 'caiu', id: ligacao.anfitriao.id });
    for (const responder of ligacao.porResponder) responder(SEM_LIGACAO);
    contarMtu(ligacao.anfitriao);
  }

  function mostrarAnuncios(): void {
    for (const convidado of pontas) {
      for (const anfitriao of pontas) {
        const { id, anuncio } = anfitriao;
        if (!anuncio || !convidado.vistos || convidado.vistos.has(anfitriao)) continue;
        if (!aoAlcance(anfitriao, convidado)) continue;
        convidado.vistos.add(anfitriao);
        const serviceData = { [anuncio.servico]: Buffer.from(anuncio.codigo, 'latin1').toString('base64') };
        convidado.contar({ tipo: 'visto', anuncio: { id, serviceUUIDs: [anuncio.servico], serviceData } });
      }
    }
  }

  function notificar(anfitriao: Ponta, inteiro: string): void {
    for (const ligacao of ligacoesDe(anfitriao)) {
      if (!ligacao.ouve || perde(ligacao)) continue;
      const base64 = cortarNoMtu(inteiro, ligacao);
      viajar(ligacao, 'convidado', () => ligacao.convidado.contar({ tipo: 'notificado', id: anfitriao.id, base64 }));
    }
  }

  function ligar(convidado: Ponta, id: string): Ligacao | undefined {
    const anfitriao = [...pontas].find((ponta) => ponta.id === id && ponta.anuncio);
    if (!anfitriao || !aoAlcance(anfitriao, convidado)) return undefined;
    const noAr = { anfitriao: [], convidado: [] };
    const ligacao: Ligacao = { anfitriao, convidado, mtu: MTU_INICIAL, ouve: false, noAr, porResponder: new Set() };
    ligacoes.add(ligacao);
    return ligacao;
  }

  /** What a guest's request does when it reaches the host. */
  function chegarAoAnfitriao(ligacao: Ligacao, pedido: Pedido): Resposta {
    if (pedido.faz === 'mtu') {
      ligacao.mtu = Math.max(MTU_INICIAL, Math.min(pedido.mtu, ...dosDois(ligacao).map(({ mtu }) => mtu)));
      return { valor: ligacao.mtu };
    }
    if (pedido.faz === 'ouvir') {
      ligacao.ouve = pedido.sim;
      contarMtu(ligacao.anfitriao);
    }
    if (pedido.faz === 'escrever') {
      if (perde(ligacao)) return SEM_RESPOSTA;
      const base64 = cortarNoMtu(pedido.base64, ligacao);
      ligacao.anfitriao.contar({ tipo: 'escrito', base64, deviceId: ligacao.convidado.id });
      // The response can be lost too: the guest then takes for lost what has arrived.
      if (perde(ligacao)) return SEM_RESPOSTA;
    }
    return {};
  }

  function pelaLigacao(convidado: Ponta, pedido: Pedido & { id: string }, responder: Responder): void {
    const existente = ligacoesDe(convidado).find(({ anfitriao }) => anfitriao.id === pedido.id);
    const ligacao = existente ?? (pedido.faz === 'ligar' ? ligar(convidado, pedido.id) : undefined);
    if (!ligacao) {
      responder(SEM_LIGACAO);
    } else if (pedido.faz === 'desligar') {
      quebrar(ligacao);
      responder();
    } else {
      ligacao.porResponder.add(responder);
      viajar(ligacao, 'anfitriao', () => {
        const resposta = chegarAoAnfitriao(ligacao, pedido);
        viajar(ligacao, 'convidado', () => {
          ligacao.porResponder.delete(responder);
          responder(resposta);
        });
      });
    }
  }

  function atender(ponta: Ponta, pedido: Pedido): void {
    const responder: Responder = (resposta) => ponta.contar({ tipo: 'resposta', n: pedido.n, ...resposta });
    const { desligado } = de(ponta.telefone);
    if ('id' in pedido) {
      pelaLigacao(ponta, pedido, responder);
      return;
    }
    if (pedido.faz === 'estado') ponta.contar({ tipo: 'estado', ligado: !desligado });
    if (pedido.faz === 'notificar') notificar(ponta, pedido.base64);
    if (pedido.faz === 'procurar') ponta.vistos = pedido.sim && !desligado ? new Set() : undefined;
    if (pedido.faz === 'anunciar' && !desligado) ponta.anuncio = { servico: pedido.servico, codigo: pedido.codigo };
    responder(desligado && pedido.faz !== 'estado' ? DESLIGADO : {});
    mostrarAnuncios();
  }

  return {
    condicoes: de,

    /** Sets the given conditions; the others go back to normal. A new MTU holds for the links made from now on. */
    definir(telefone: string, dadas: Partial<CondicoesDoRadio> = {}): void {
      const antes = de(telefone);
      const novas = { ...RADIO_NORMAL, ...Object.fromEntries(Object.entries(dadas).filter(([, v]) => v != null)) };
      condicoes.set(telefone, novas);
      for (const ponta of pontas) {
        if (ponta.telefone !== telefone || antes.desligado === novas.desligado) continue;
        ponta.contar({ tipo: 'estado', ligado: !novas.desligado });
      }
      for (const ligacao of ligacoes) if (!aoAlcance(ligacao.anfitriao, ligacao.convidado)) quebrar(ligacao);
      mostrarAnuncios();
    },

    /** Breaks the phone's links once. It stays in range, so its guests can be back at once. */
    cortar(telefone: string): void {
      for (const ponta of pontas) if (ponta.telefone === telefone) ligacoesDe(ponta).forEach(quebrar);
    },

    /** What the phone is doing on the air. */
    atividade(telefone: string) {
      const suas = [...pontas].filter((ponta) => ponta.telefone === telefone);
      return {
        anuncia: suas.find((ponta) => ponta.anuncio)?.anuncio?.codigo ?? null,
        procura: suas.some((ponta) => ponta.vistos),
        ligacoes: suas.flatMap(ligacoesDe).length,
        /** A host that has stopped, or a manager that was destroyed, has no line any more. */
        fios: suas.length,
      };
    },

    abrirFio(telefone: string, contar: (sinal: Sinal) => void): Fio {
      const ponta: Ponta = { id: `${telefone}#${++ultimaPonta}`, telefone, contar };
      pontas.add(ponta);
      return {
        enviar: (pedido) => void (pontas.has(ponta) && atender(ponta, pedido)),
        fechar() {
          pontas.delete(ponta);
          for (const ligacao of ligacoesDe(ponta)) {
            // What a host has notified before it stops still arrives.
            if (ligacao.anfitriao === ponta) viajar(ligacao, 'convidado', () => quebrar(ligacao));
            else quebrar(ligacao);
          }
        },
      };
    },
  };
}
export type Radio = ReturnType<typeof criarRadio>;

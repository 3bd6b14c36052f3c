import { vi } from 'vitest';
import type { Acaso, Processo, Relogio } from './relogio.apoio';
import type { Servico } from './servico.apoio';

/** How likely a request meets each accident. The rest arrives and is answered. */
export interface Tempo {
  /** Never reaches the server. */
  cortado: number;
  /** Is applied, but the answer never arrives. */
  perdido: number;
  /** Refused by something that is overloaded; nothing is applied. */
  recusado: number;
  /** A login page answers in the server's place. */
  portal: number;
  /** Lies somewhere until after the phone has given it up, and is applied then. */
  atrasado: number;
  demoraMs: number;
}

const ZERO = { cortado: 0, perdido: 0, recusado: 0, portal: 0, atrasado: 0 };
const BOM_TEMPO: Tempo = { ...ZERO, demoraMs: 50 };
const TEMPOS: readonly Tempo[] = [
  BOM_TEMPO,
  { ...ZERO, perdido: 0.1, demoraMs: 4000 },
  { ...ZERO, recusado: 0.25, demoraMs: 200 },
  { cortado: 0.1, perdido: 0.25, recusado: 0.1, portal: 0.15, atrasado: 0.15, demoraMs: 1500 },
  { ...ZERO, cortado: 1, demoraMs: 500 },
];

interface Ligacao {
  processo: Processo;
  tempo: Tempo;
}

function lerCorpo({ body, headers }: RequestInit): unknown {
  if (!body) return undefined;
  const eFormulario = new Headers(headers).get('Content-Type') === 'application/x-www-form-urlencoded';
  return eFormulario ? Object.fromEntries(new URLSearchParams(String(body))) : JSON.parse(String(body));
}

/** The network between the phones and the server: each phone has its own weather. */
export function criarRede(servico: Servico, relogio: Relogio, acaso: Acaso) {
  const ligacoes = new Map<string, Ligacao>();
  const servidor: Processo = { vivo: true, desvio: 0 };

  const demoraCom = ({ demoraMs }: Tempo) => acaso.entre(demoraMs / 5, demoraMs * 2);
  const de = (processo: Processo) => [...ligacoes.values()].find((l) => l.processo === processo) as Ligacao;

  const acidente = (tempo: Tempo): keyof typeof ZERO | null => {
    let sorte = acaso.numero();
    for (const tipo of Object.keys(ZERO) as (keyof typeof ZERO)[]) {
      sorte -= tempo[tipo];
      if (sorte < 0) return tipo;
    }
    return null;
  };

  function pedir(endereco: string, opcoes: RequestInit = {}): Promise<{ status: number; text(): Promise<string> }> {
    const url = new URL(endereco);
    const ligacao = ligacoes.get(url.host);
    if (!ligacao) throw new Error(`Nobody is called ${url.host}.`);
    const { processo, tempo } = ligacao;
    const demora = () => demoraCom(tempo);
    const sorte = acidente(tempo);

    return new Promise((resolve, reject) => {
      const falhar = () => reject(new TypeError('Failed to fetch'));
      const responder = (status: number, texto: string) =>
        relogio.em(demora(), () => resolve({ status, text: async () => texto }), processo);
      opcoes.signal?.addEventListener('abort', falhar);

      const chegar = async () => {
        const { estado, corpo } = await servico.responder({
          metodo: opcoes.method ?? 'GET',
          caminho: url.pathname.replace(/^\/api/, ''),
          consulta: url.searchParams,
          corpo: lerCorpo(opcoes),
          token: /^Bearer (.+)$/.exec(new Headers(opcoes.headers).get('Authorization') ?? '')?.[1] ?? null,
          produto: 'orvel_quane',
        });
        if (sorte === 'perdido') relogio.em(demora(), falhar, processo);
        else responder(estado, corpo === undefined ? '' : JSON.stringify(corpo));
      };
      if (sorte === 'cortado') relogio.em(demora(), falhar, processo);
      else if (sorte === 'recusado') responder(acaso.um([429, 500, 503]) ?? 503, '{"message":"Tenta daqui a pouco."}');
      else if (sorte === 'portal') responder(200, '<html>Aceita as condições do Wi-Fi</html>');
      else relogio.em(sorte === 'atrasado' ? acaso.entre(20_000, 400_000) : demora(), chegar, servidor);
    });
  }

  return {
    instalar: () => vi.stubGlobal('fetch', pedir),
    ligar: (host: string, processo: Processo) => ligacoes.set(host, { processo, tempo: BOM_TEMPO }),
    temRede: (processo: Processo) => de(processo).tempo.cortado < 1,
    /** How long the next thing takes between this phone and the server. */
    demora: (processo: Processo) => demoraCom(de(processo).tempo),
    /** Sets one phone's weather; what isn't named is fair. */
    definir(processo: Processo, tempo: Partial<Tempo> = {}): void {
      de(processo).tempo = { ...BOM_TEMPO, ...tempo };
    },
    mudarDeTempo(): void {
      for (const ligacao of ligacoes.values()) if (acaso.sim(0.5)) ligacao.tempo = acaso.um(TEMPOS) ?? BOM_TEMPO;
    },
    acalmar(): void {
      for (const ligacao of ligacoes.values()) ligacao.tempo = BOM_TEMPO;
    },
  };
}
export type Rede = ReturnType<typeof criarRede>;

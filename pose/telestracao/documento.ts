import type { ChaveDeMarca, DadosDeTelestracao, MarcaDeTelestracao, TelestracaoGravada } from '@/data/api';
import { escreverNumero } from '@/ui/numero';
import { telestracao } from './telestracao.textos';

interface Escrito {
  titulo?: string | null;
  nota?: string | null;
  visivelAoAtleta: boolean;
  duracaoMs?: number | null;
  marcas: readonly MarcaDeTelestracao[];
}

const chaveParaGravar = ({ t, x, y, x2, y2 }: ChaveDeMarca): ChaveDeMarca => ({
  t: Math.round(t),
  x,
  y,
  ...(x2 != null && { x2, y2: y2 ?? 0 }),
});

/** What is sent to the server. The fields keep their order, so two of these can be compared as text. */
export const paraGravar = ({ titulo, nota, visivelAoAtleta, duracaoMs, marcas }: Escrito): TelestracaoGravada => ({
  titulo: titulo || null,
  nota: nota || null,
  visivel_ao_atleta: visivelAoAtleta,
  duracao_ms: duracaoMs ?? null,
  marcas: marcas.map(({ id, tipo, nome, cor, texto, chaves }) => ({
    id,
    tipo,
    nome: nome ?? null,
    cor: cor ?? null,
    texto: texto ?? null,
    chaves: chaves.map(chaveParaGravar),
  })),
});

export const faltaNota = ({ visivelAoAtleta, nota }: Pick<Escrito, 'visivelAoAtleta' | 'nota'>) =>
  visivelAoAtleta && !nota?.trim();

/** Minutes, seconds and tenths: 1:05,4. */
export function relogio(ms: number): string {
  const inteiros = Math.max(0, Math.round(ms));
  const s = Math.floor(inteiros / 1000);
  const decimos = Math.floor((inteiros % 1000) / 100);
  return `${Math.floor(s / 60)}:${escreverNumero(`${String(s % 60).padStart(2, '0')}.${decimos}`)}`;
}

export const emMegas = (bytes: number) => `${Math.round(bytes / 1048576)} MB`;

type Limites = DadosDeTelestracao['limites'];
type Talvez = number | null | undefined;

/** The limit that a clip is beyond, with the figures for its text. What isn't known of the clip passes. */
export function excesso(bytes: Talvez, segundos: Talvez, limites: Limites) {
  if (bytes != null && bytes > limites.bytes) {
    return { texto: 'grandeDemais', tem: emMegas(bytes), limite: emMegas(limites.bytes) } as const;
  }
  if (segundos != null && segundos > limites.segundos) {
    return { texto: 'longoDemais', tem: String(Math.round(segundos)), limite: String(limites.segundos) } as const;
  }
  return null;
}

/** Null when the clip fits; otherwise why not, in Portuguese. */
export function cabe({ size }: { size?: number | null }, segundos: Talvez, limites: Limites): string | null {
  const demais = excesso(size, segundos, limites);
  return demais && telestracao[demais.texto].pt.replace('{tem}', demais.tem).replace('{limite}', demais.limite);
}

/** A clip is judged by its whole seconds: a camera told to stop at 30 gives a little more. */
export const emSegundos = (ms: Talvez) => (ms == null ? null : Math.round(ms / 1000));

import type { apiChatClinico, ExercicioFisio, ItemPlanoFisio, MensagemClinica } from '@/data/api';
import type { Metrica } from '@/data/tipos';
import type { CopiaDoDocumento } from '@/platform/documentos.tipos';
import { escreverNumero } from '@/ui/numero';

export type Ambito = ItemPlanoFisio['categoria'];
/** What a plan's exercises are for, in the order in which they are offered. */
export const AMBITOS = ['mobilidade', 'forca', 'pliometria'] as const satisfies Ambito[];

const INTENSIDADES: Record<Ambito, ItemPlanoFisio['intensidade']> = {
  mobilidade: 'baixa',
  forca: 'media',
  pliometria: 'alta',
};

export type Sugestao = Pick<ExercicioFisio, 'nome' | 'categoria'> & { id: string | number };

/** An exercise as it enters a plan. */
export const itemDe = ({ nome, categoria }: Pick<Sugestao, 'nome' | 'categoria'>): ItemPlanoFisio => ({
  nome,
  categoria,
  series: 3,
  repeticoes: '10',
  execucao: '',
  minutos: 8,
  intensidade: INTENSIDADES[categoria],
});

/** What can be added to a plan: the physiotherapist's own exercises before the library's, none that is in it already. */
export function sugestoes(
  ambito: Ambito,
  proprios: readonly Sugestao[],
  catalogo: readonly Sugestao[],
  itens: readonly Pick<ItemPlanoFisio, 'nome'>[],
): Sugestao[] {
  const noPlano = new Set(itens.map(({ nome }) => nome.toLowerCase()));
  return [...proprios, ...catalogo].filter(
    ({ nome, categoria }) => categoria === ambito && !noPlano.has(nome.toLowerCase()),
  );
}

/** Sets or minutes as they are typed: null while there is no number above 0. */
export const lerQuantidade = (texto: string): number | null => Number(texto.replace(/\D/g, '')) || null;

/** "• Prancha — 3×10" */
export const linhaDoItem = ({ nome, series, repeticoes }: ItemPlanoFisio): string =>
  `• ${nome} — ${series ?? '?'}×${repeticoes || '?'}`;

/** "12,3 ±0,6"; nothing when it wasn't measured. A ratio or an index would be lost with a single decimal. */
export function textoDaMetrica({ valor, std }: Partial<Metrica>): string | null {
  if (valor == null) return null;
  const casas = Math.abs(valor) < 2 ? 2 : 1;
  return escreverNumero(valor.toFixed(casas)) + (std == null ? '' : ` ±${escreverNumero(std.toFixed(casas))}`);
}

/**
 * The name under which a file is sent, by whose ending both sides know its type; null for what is neither a PDF nor a
 * picture, which the phone's list of files may offer all the same.
 */
export function nomeDoAnexo({ nome, mime }: Pick<CopiaDoDocumento, 'nome' | 'mime'>): string | null {
  const dado = nome || 'anexo';
  if (mime === 'application/pdf') return /\.pdf$/i.test(dado) ? dado : `${dado}.pdf`;
  return !mime || mime.startsWith('image/') ? dado : null;
}

/** A message that has left the phone, as long as nobody knows whether it arrived. */
export interface MensagemAEnviar extends Pick<MensagemClinica, 'tipo'> {
  texto: string;
  /** The newest message of the conversation at that moment. */
  depoisDe: number;
}

/** Whether a message whose reply is missing stands in the conversation after all. */
export const chegou = (
  { texto, depoisDe }: MensagemAEnviar,
  { sou, mensagens }: Pick<Awaited<ReturnType<typeof apiChatClinico>>, 'sou' | 'mensagens'>,
): boolean => mensagens.some((m) => m.id > depoisDe && m.autor === sou && m.texto === texto);

/** What is left to be sent: what was added while the message was on its way, and a mark that it didn't take along. */
export function semAEnviada(escrita: { texto: string; recomenda: boolean }, { texto, tipo }: MensagemAEnviar) {
  const comeco = escrita.texto.trimStart();
  const resto = comeco.startsWith(texto) ? comeco.slice(texto.length) : escrita.texto;
  return { texto: resto.trim() ? resto : '', recomenda: escrita.recomenda && tipo !== 'recomendacao' };
}

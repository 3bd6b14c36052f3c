import type { ClubeDoPessoal, Convocatoria, Educando, EntidadeGerida, PapeisDePessoal } from '@/data/api';
import { diaMesAno } from '@/ui/datas';
import { primeiroNome } from '@/ui/iniciais';

const DIA_MS = 86_400_000;

/** What every home is drawn with. */
export interface PropsDaHome {
  /** The signed-in person's full name; empty while nobody is signed in. */
  nome: string;
  /** The moment that the home speaks of. */
  agora: Date;
}

export function saudacao(agora: Date) {
  const hora = agora.getHours();
  if (hora < 12) return 'home.bomDia';
  return hora < 20 ? 'home.boaTarde' : 'home.boaNoite';
}

export const aosPares = <T>(lista: readonly T[]): T[][] =>
  lista.flatMap((_, i) => (i % 2 === 0 ? [lista.slice(i, i + 2)] : []));

/** First names by athlete; the whole name of those who share one, as sisters called Maria do. */
export function nomesCurtos(educandos: readonly Educando[]): Record<string, string> {
  const curtos = educandos.map(({ nome }) => primeiroNome(nome));
  const soSeu = (curto: string) => curtos.indexOf(curto) === curtos.lastIndexOf(curto);
  return Object.fromEntries(
    educandos.map(({ atleta_id, nome }) => [atleta_id, soSeu(primeiroNome(nome)) ? primeiroNome(nome) : nome]),
  );
}

export type JogoDaConvocatoria = Omit<Convocatoria['jogo'], 'data'> & { data?: string | null };

export const detalheDoJogo = ({ data, hora, recinto }: JogoDaConvocatoria, onde: string): string =>
  [diaMesAno(data), hora?.slice(0, 5), onde, recinto].filter(Boolean).join(' · ');

/** Three whole days without a drill are the moment to remember why one trains. */
export function precisaDoPorque(sonho: string, ultimoTreino: string | null, agora: Date): boolean {
  if (!sonho || !ultimoTreino) return false;
  return Math.floor((agora.getTime() - Date.parse(ultimoTreino)) / DIA_MS) >= 3;
}

/** A club may have no name yet; it then reads as an empty one. */
export const comNome = ({ entidade_id, nome }: ClubeDoPessoal) => ({ entidade_id, nome: nome ?? '' });

/** The clubs whose overview the person may open, as director or coordinator; each once. */
export function clubesComVisao(geridas: readonly EntidadeGerida[], { coordenador = [] }: PapeisDePessoal) {
  const dirigidos = geridas
    .filter((e) => e.tipo === 'clube' && e.papel === 'dirigente')
    .map(({ id, nome }) => ({ entidade_id: id, nome }));
  return [...dirigidos, ...coordenador.filter((c) => !dirigidos.some((d) => d.entidade_id === c.entidade_id))].map(
    comNome,
  );
}

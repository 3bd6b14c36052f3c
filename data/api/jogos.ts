import { enviar } from './cliente';
import { nomeDoUri } from './ficheiros';
import type {
  ConvocatoriaDoJogo,
  DadosDaFicha,
  DadosDoEvento,
  DadosDoJogo,
  JogoDoAtleta,
  JogoDoCalendario,
  LinhaDeAssiduidade,
  LinhaDeConvocatoria,
  MinutosDoAtleta,
  MudancaDaLinha,
  MudancaDoJogo,
  NovoJogo,
  OnzeInicial,
  PreVisualizacaoDoCalendario,
  RespostaDaFamilia,
} from './jogos.tipos';
import { del, get, type Id, patch, post, put, rota } from './pedidos';

export type * from './jogos.tipos';

export const apiJogos = (token: string, teamId: Id) =>
  get<{ jogos: DadosDoJogo[]; clube_externo_nome: string | null }>(token, rota`/teams/${teamId}/jogos`);
export const apiCriarJogo = (token: string, teamId: Id, jogo: NovoJogo) =>
  post<{ jogo?: DadosDoJogo }>(token, rota`/teams/${teamId}/jogos`, jogo);
export const apiAtualizarJogo = (token: string, jogoId: Id, campos: MudancaDoJogo) =>
  patch<{ jogo: DadosDoJogo }>(token, rota`/jogos/${jogoId}`, campos);
export const apiApagarJogo = (token: string, jogoId: Id) => del(token, rota`/jogos/${jogoId}`);

export const apiCalendarioPreVisualizarTexto = (token: string, teamId: Id, texto: string) =>
  post<PreVisualizacaoDoCalendario>(token, rota`/teams/${teamId}/calendario/pre-visualizar`, { texto });
export const apiCalendarioPreVisualizarFicheiro = (token: string, teamId: Id, uri: string, nome?: string | null) => {
  const ficheiro = { uri, nome: nome || nomeDoUri(uri, 'calendario.pdf'), tipo: 'application/pdf' };
  return enviar<PreVisualizacaoDoCalendario>(token, rota`/teams/${teamId}/calendario/pre-visualizar`, [
    ['ficheiro', ficheiro],
  ]);
};
/** `tokenDaPrevisao` comes with the preview; it is not the sign-in's. */
export const apiCalendarioJogosDoClube = (token: string, teamId: Id, tokenDaPrevisao: string, clubeExternoId: Id) =>
  post<{ jogos: JogoDoCalendario[] }>(token, rota`/teams/${teamId}/calendario/clube`, {
    token: tokenDaPrevisao,
    clube_externo_id: clubeExternoId,
  });
/** `a_mao` are the games that the coach has ticked though the calendar had nothing new of them. */
export const apiCalendarioImportar = (
  token: string,
  teamId: Id,
  tokenDaPrevisao: string,
  clubeExternoId: Id,
  escolha: { excluir: number[]; a_mao?: number[] },
) =>
  post<{ criados: number; atualizados: number }>(token, rota`/teams/${teamId}/calendario/importar`, {
    token: tokenDaPrevisao,
    clube_externo_id: clubeExternoId,
    ...escolha,
  });

export const apiConvocatoria = (token: string, jogoId: Id) =>
  get<ConvocatoriaDoJogo>(token, rota`/jogos/${jogoId}/convocatoria`);
export const apiDefinirConvocatoria = (
  token: string,
  jogoId: Id,
  atletas: Pick<LinhaDeConvocatoria, 'atleta_id' | 'estado'>[],
) => put<{ convocatoria: LinhaDeConvocatoria[] }>(token, rota`/jogos/${jogoId}/convocatoria`, { atletas });
export const apiResponderConvocatoria = (token: string, jogoId: Id, resposta: RespostaDaFamilia) =>
  post<{ jogo: JogoDoAtleta }>(token, rota`/jogos/${jogoId}/convocatoria/resposta`, resposta);
export const apiEnviarLembrete = (token: string, jogoId: Id) =>
  post<{ contas: number }>(token, rota`/jogos/${jogoId}/convocatoria/lembrete`);

export const apiFicha = (token: string, jogoId: Id) => get<DadosDaFicha>(token, rota`/jogos/${jogoId}/ficha`);
export const apiFecharFicha = (token: string, jogoId: Id, duracaoMin: number) =>
  post<DadosDaFicha>(token, rota`/jogos/${jogoId}/ficha/fechar`, { duracao_min: duracaoMin });
/**
 * An event that was undone before its answer came is sent as `desfeito`: the same told by another phone stands. `sabe` is
 * the last event that this phone had shown for a minute when the new one happened: it is none up to that one.
 */
export const apiCriarEvento = (
  token: string,
  jogoId: Id,
  evento: DadosDoEvento & { client_op_id: string; momento?: number | null; sabe?: number; desfeito?: boolean },
) => post<DadosDaFicha>(token, rota`/jogos/${jogoId}/eventos`, evento);
export const apiEditarEvento = (token: string, jogoId: Id, eventoId: Id, evento: DadosDoEvento) =>
  patch<DadosDaFicha>(token, rota`/jogos/${jogoId}/eventos/${eventoId}`, evento);
export const apiApagarEvento = (token: string, jogoId: Id, eventoId: Id) =>
  del<DadosDaFicha>(token, rota`/jogos/${jogoId}/eventos/${eventoId}`);
export const apiGuardarLinhas = (token: string, jogoId: Id, linhas: MudancaDaLinha[]) =>
  patch<DadosDaFicha>(token, rota`/jogos/${jogoId}/linhas`, { linhas });
export const apiGuardarOnze = (token: string, jogoId: Id, onze: OnzeInicial) =>
  put<DadosDaFicha>(token, rota`/jogos/${jogoId}/onze`, onze);
export const apiRegistarMinutos = (token: string, jogoId: Id, minutos: MinutosDoAtleta[]) =>
  post(token, rota`/jogos/${jogoId}/minutos`, { minutos });
export const apiAssiduidade = (token: string, teamId: Id) =>
  get<{ atletas: LinhaDeAssiduidade[] }>(token, rota`/teams/${teamId}/assiduidade`);

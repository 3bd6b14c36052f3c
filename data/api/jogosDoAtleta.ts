import type { JogoDoAtleta } from './jogos.tipos';
import { get, rota } from './pedidos';

/** A call-up as the athlete's home shows it. */
export interface Convocatoria {
  jogo: {
    data: string;
    hora?: string | null;
    em_casa: boolean;
    adversario: string;
    recinto?: string | null;
  };
}
/** A child's call-up as the guardian's home shows it. */
interface ConvocatoriaDoEducando extends Omit<Convocatoria['jogo'], 'data'> {
  data?: string | null;
  resposta: 'confirmado' | 'nao_pode' | (string & {}) | null;
}

export const apiMinhasConvocatorias = (token: string) =>
  get<{ convocatorias: Convocatoria[] }>(token, '/me/convocatorias');
export const apiConvocatoriaDoEducando = (token: string, atletaId: string) =>
  get<{ convocatoria: ConvocatoriaDoEducando | null }>(token, rota`/guardian/convocatoria?atleta_id=${atletaId}`);
export const apiMeusJogos = (token: string, dias = 120) =>
  get<{ jogos?: JogoDoAtleta[] }>(token, rota`/me/jogos?dias=${dias}`);
export const apiJogosDoEducando = (token: string, atletaId: string, dias = 365) =>
  get<{ jogos?: JogoDoAtleta[] }>(token, rota`/guardian/jogos?atleta_id=${atletaId}&dias=${dias}`);

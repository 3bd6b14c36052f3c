import { type DadosDaFicha, type DadosDoEvento, jaNaoExiste } from '@/data/api';
import { apiApagarEvento, apiCriarEvento, apiEditarEvento, apiFicha } from '@/data/api/jogos';
import { exigirFicha } from '../registos/exigirFicha';
import { novoCop } from '../registos/novoCop';

const CAMPOS = ['tipo', 'minuto', 'atleta_id', 'atleta2_id', 'de_penalti'] as const;

export type GuardarEvento = (token: string, dados: Required<DadosDoEvento>) => Promise<DadosDaFicha>;

/**
 * The saving of one new event, however often it is tried. A try whose reply was lost has stored the form as it was
 * then, and the server ignores a repeat: what has changed since goes as an edit.
 */
export function criacaoDeEvento(jogo: number): GuardarEvento {
  let cop = novoCop();
  const criar: GuardarEvento = async (token, dados) =>
    exigirFicha(await apiCriarEvento(token, jogo, { ...dados, client_op_id: cop }));

  return async (token, dados) => {
    const ficha = await criar(token, dados);
    const guardado = ficha.eventos.find(({ client_op_id }) => client_op_id === cop);
    // Stored, by a service that keeps the phones' ids to itself.
    if (!guardado && ficha.eventos.some(({ client_op_id }) => !client_op_id)) return ficha;
    if (!guardado) {
      // The event was deleted between two tries, and its id stays used up.
      cop = novoCop();
      return criar(token, dados);
    }
    const igual = CAMPOS.every((campo) => (guardado[campo] || null) === (dados[campo] || null));
    return igual ? ficha : apiEditarEvento(token, jogo, guardado.id, dados);
  };
}

/** An event that is gone already, as after a lost reply, counts as deleted. */
export async function apagarEvento(token: string, jogo: number, evento: number): Promise<DadosDaFicha> {
  try {
    return await apiApagarEvento(token, jogo, evento);
  } catch (erro) {
    if (!jaNaoExiste(erro)) throw erro;
    return apiFicha(token, jogo);
  }
}

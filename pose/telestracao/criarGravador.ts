import type { DadosDeTelestracao, TelestracaoGravada } from '@/data/api';
import { paraGravar } from './documento';

type Resposta = Promise<{ telestracao: DadosDeTelestracao }>;

interface Servidor {
  ler: () => Resposta;
  gravar: (escrito: TelestracaoGravada) => Resposta;
}

/** What a save could take from another phone, as text. The duration is left out: it comes with the clip. */
const teor = ({ titulo, nota, visivel_ao_atleta, marcas }: TelestracaoGravada) =>
  JSON.stringify(paraGravar({ titulo, nota, visivelAoAtleta: visivel_ao_atleta, marcas: marcas ?? [] }));

/**
 * Saves an open document. It writes nothing, and gives null, when the server's is neither what this phone last heard of
 * nor what it has sent since: a save whose answer was lost may have arrived. `antes` is what `conhecidos` gave to whoever
 * began these changes, before the app was ended.
 */
export function criarGravador(aberto: TelestracaoGravada, antes?: readonly string[]) {
  let conhecidos = antes ?? [teor(aberto)];
  return {
    conhecidos: () => conhecidos,
    async gravar(escrito: TelestracaoGravada, { ler, gravar }: Servidor): Promise<DadosDeTelestracao | null> {
      conhecidos = [...conhecidos, teor(escrito)];
      if (!conhecidos.includes(teor((await ler()).telestracao))) return null;
      const { telestracao } = await gravar(escrito);
      conhecidos = [teor(telestracao)];
      return telestracao;
    },
  };
}

import { type Amostra, emailDe } from '../amostra/amostra';
import { novoCodigo } from '../http/segredos';
import { escreverEmail } from '../nucleo/conta';
import { inserir } from '../nucleo/inserir';
import { cartaDoPedido } from './consentimento';

/** The children who are 14 or less; only one guardian has answered. */
const MENORES = ['ines', 'duarte'];

/** A guardian who answered long ago did so when the child signed up. */
const PEDIDOS: { filho: string; encarregado: string; estado: string; dias: number; genero?: 'ranking' }[] = [
  { filho: 'ines', encarregado: 'helena', estado: 'aceite', dias: -20 },
  { filho: 'ines', encarregado: 'helena', estado: 'aceite', dias: -20, genero: 'ranking' },
  { filho: 'duarte', encarregado: 'vasco', estado: 'pendente', dias: -9 },
  { filho: 'tomas', encarregado: 'olga', estado: 'aceite', dias: -1300 },
  { filho: 'matilde', encarregado: 'paulo', estado: 'aceite', dias: -900 },
  { filho: 'gabriel', encarregado: 'teresa', estado: 'aceite', dias: -1500 },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const { filho, encarregado, estado, dias, genero = 'dados' } of PEDIDOS) {
    const conta = a.conta(filho).id;
    if (MENORES.includes(filho)) await a.db.run('UPDATE contas SET menor = 1 WHERE id = ?', [conta]);
    await inserir(a.db, 'consentimentos', {
      conta,
      atleta: a.atleta(filho),
      genero,
      email: emailDe(encarregado),
      nome: a.conta(encarregado).nome,
      estado,
      codigo: novoCodigo(8),
      em: a.instante(dias),
      respondido_em: estado === 'aceite' ? a.instante(dias + 1) : null,
      endereco_respondeu: estado === 'aceite' ? 1 : 0,
    });
    if (estado === 'pendente') {
      const { assunto, texto } = await cartaDoPedido(a.db, a.conta(filho), genero);
      await escreverEmail(a.db, emailDe(encarregado), assunto, texto, a.instante(dias));
    }
    if (estado === 'aceite' && genero === 'dados') {
      await inserir(a.db, 'educandos', { encarregado: a.conta(encarregado).id, atleta: conta });
    }
  }
}

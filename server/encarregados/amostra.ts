import { type Amostra, emailDe } from '../amostra/amostra';
import { novoCodigo } from '../http/segredos';
import { inserir } from '../nucleo/inserir';

/** Both children are 14 or less; only one guardian has answered. */
const PEDIDOS = [
  { filho: 'ines', encarregado: 'helena', estado: 'aceite' },
  { filho: 'duarte', encarregado: 'vasco', estado: 'pendente' },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const { filho, encarregado, estado } of PEDIDOS) {
    const conta = a.conta(filho).id;
    await a.db.run('UPDATE contas SET menor = 1 WHERE id = ?', [conta]);
    await inserir(a.db, 'consentimentos', {
      conta,
      atleta: a.atleta(filho),
      genero: 'dados',
      email: emailDe(encarregado),
      nome: a.conta(encarregado).nome,
      estado,
      codigo: novoCodigo(8),
      em: a.agora,
    });
  }
  await inserir(a.db, 'educandos', { encarregado: a.conta('helena').id, atleta: a.conta('ines').id });
}

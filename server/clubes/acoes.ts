import { pessoa } from '../dev/pessoa';
import { texto, umDe } from '../http/entrada';
import { rota, TODOS } from '../http/rota';
import { CLUBE_DA_CASA } from './amostra';

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/papeis',
    quem: TODOS,
    entrada: {
      pessoa: texto(),
      papel: umDe('dirigente', 'coordenador', 'administrativo', 'fisio'),
      tem: umDe('0', '1'),
    },
    async faz({ db, corpo }) {
      const { id } = await pessoa(db, corpo.pessoa);
      const sql =
        corpo.tem === '1'
          ? 'INSERT OR IGNORE INTO papeis (clube, conta, papel) SELECT id, ?, ? FROM clubes WHERE nome = ? ORDER BY id LIMIT 1'
          : 'DELETE FROM papeis WHERE conta = ? AND papel = ? AND clube IN (SELECT id FROM clubes WHERE nome = ?)';
      await db.run(sql, [id, corpo.papel, CLUBE_DA_CASA]);
    },
  }),
];

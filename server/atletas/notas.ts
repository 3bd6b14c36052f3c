import { lista, logico, opcional, ouNulo, texto } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { rota } from '../http/rota';
import { atletaConhecido } from '../nucleo/atletaConhecido';
import { so } from '../nucleo/direitos';
import type { Familia } from '../nucleo/familia';
import { inserir } from '../nucleo/inserir';

/** The diary that a coach keeps of each athlete. Only the writer ever reads a note. */
export const NOTAS: Familia = {
  tabelas: {
    /** A note to several athletes is one row for each. */
    notas: {
      colunas: `
        id INTEGER PRIMARY KEY AUTOINCREMENT, treinador INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
        atleta TEXT NOT NULL, texto TEXT NOT NULL, session_label TEXT, rever INTEGER NOT NULL DEFAULT 0,
        created_at TEXT NOT NULL`,
      indices: ['atleta'],
      atleta: ['atleta'],
    },
  },
  rotas: [
    rota({
      metodo: 'POST',
      caminho: '/notas',
      quem: so('treinador'),
      entrada: {
        texto: texto({ min: 1 }),
        atleta_ids: lista(texto({ min: 1, max: 100 })),
        session_label: ouNulo(texto({ max: 200 })),
        rever: opcional(logico),
      },
      async faz(pedido) {
        const { db, conta, corpo, agora } = pedido;
        // Two ids may have become one athlete by a merge.
        const atletas = new Set<string>();
        for (const id of corpo.atleta_ids) atletas.add(await atletaConhecido(pedido, id));
        if (!atletas.size) throw new Recusa(422, 'Escolhe pelo menos um atleta.');
        for (const atleta of atletas) {
          await inserir(db, 'notas', {
            treinador: conta.id,
            atleta,
            texto: corpo.texto.trim(),
            session_label: corpo.session_label,
            rever: Number(corpo.rever ?? false),
            created_at: agora,
          });
        }
        return { criadas: atletas.size };
      },
    }),
  ],
};

import type { Amostra } from '../amostra/amostra';
import { inserir } from '../nucleo/inserir';

const VINCULOS = [
  { fisio: 'filipa', atleta: 'ines', estado: 'pendente' },
  { fisio: 'filipa', atleta: 'tomas', estado: 'aceite' },
  { fisio: 'filipa', atleta: 'matilde', estado: 'aceite' },
  { fisio: 'nuno', atleta: 'matilde', estado: 'aceite' },
  { fisio: 'nuno', atleta: 'ines', estado: 'aceite' },
];

export async function amostra(a: Amostra): Promise<void> {
  for (const { fisio, atleta, estado } of VINCULOS) {
    // Somebody who was accepted has been there for a while, and reads what guardians wrote since.
    const em = a.instante(estado === 'aceite' ? -60 : 0);
    await inserir(a.db, 'vinculos', { fisio: a.conta(fisio).id, atleta: a.conta(atleta).id, estado, em });
  }
}

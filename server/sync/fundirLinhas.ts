import { trocarAtleta } from '@/data/presencas';
import { gravar, type Linha } from '../nucleo/linhas';
import type { Momento } from '../nucleo/tabela';

/** Moves the synced rows that belong to the athlete `origem`, or name it, to `destino`. */
export async function fundirLinhas({ db, agora }: Momento, origem: Linha, destino: Linha): Promise<void> {
  const dele = await db.all<Linha>("SELECT * FROM linhas WHERE atleta = ? AND tabela <> 'atletas' AND apagada = 0", [
    origem.id,
  ]);
  for (const linha of dele) {
    const dados = JSON.parse(linha.dados);
    const campo = linha.tabela === 'athlete_measurements' ? 'atleta_id' : 'atletaId';
    const novos = JSON.stringify({ ...dados, [campo]: destino.id });
    await gravar(db, { ...linha, dono: destino.dono, atleta: destino.id, dados: novos }, agora);
  }
  // Plans and sessions of whoever kept the first record go on naming the same person.
  const outras = await db.all<Linha>('SELECT * FROM linhas WHERE espaco = ? AND apagada = 0 AND instr(dados, ?) > 0', [
    origem.dono,
    JSON.stringify(origem.id),
  ]);
  for (const linha of outras) {
    const dados = JSON.parse(linha.dados);
    if (dados.targetRef === origem.id) dados.targetRef = destino.id;
    if (linha.tabela === 'session_instances') Object.assign(dados, trocarAtleta(dados, origem.id, destino.id));
    await gravar(db, { ...linha, dados: JSON.stringify(dados) }, agora);
  }
}

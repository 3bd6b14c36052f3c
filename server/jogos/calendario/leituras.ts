import { naoEncontrado } from '../../http/recusa';
import type { Autor } from '../../http/rota';
import { novoToken, resumo } from '../../http/segredos';
import { inserir } from '../../nucleo/inserir';
import type { Tabelas } from '../../nucleo/tabela';
import type { Calendario } from './lerCalendario';

const UM_DIA_MS = 86_400_000;

export const tabelas: Tabelas = {
  /** A calendar as it was read, kept between the steps of an import. */
  leituras_de_calendario: {
    colunas: `
      resumo TEXT PRIMARY KEY, conta INTEGER NOT NULL REFERENCES contas ON DELETE CASCADE,
      equipa INTEGER NOT NULL REFERENCES equipas ON DELETE CASCADE, calendario TEXT NOT NULL, lida_em TEXT NOT NULL`,
  },
};

/** Gives the token that names the reading. It outlives the import, which a lost reply makes the coach repeat. */
export async function guardarLeitura({ db, conta, agora }: Autor, equipa: number, calendario: Calendario) {
  const ontem = new Date(Date.parse(agora) - UM_DIA_MS).toISOString();
  await db.run('DELETE FROM leituras_de_calendario WHERE lida_em < ?', [ontem]);
  const token = novoToken();
  await inserir(db, 'leituras_de_calendario', {
    resumo: resumo(token),
    conta: conta.id,
    equipa,
    calendario: JSON.stringify(calendario),
    lida_em: agora,
  });
  return token;
}

/** A token serves only the account and the team that it was made for. */
export async function abrirLeitura({ db, conta }: Autor, equipa: number, token: string): Promise<Calendario> {
  const leitura = await db.first<{ calendario: string }>(
    'SELECT calendario FROM leituras_de_calendario WHERE resumo = ? AND conta = ? AND equipa = ?',
    [resumo(token), conta.id, equipa],
  );
  if (!leitura) throw naoEncontrado('Já não tenho este calendário. Volta atrás e importa-o de novo.');
  return JSON.parse(leitura.calendario);
}

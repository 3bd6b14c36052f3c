import type { MensagemClinica } from '@/data/api';
import type { Db } from '@/data/db';
import { semDireito } from '../../http/recusa';
import type { Autor } from '../../http/rota';
import { type Educando, exigirEducando, exigirPaciente, exigirQueDecida } from '../../nucleo/educandos';

/** Somebody who takes part in the conversation about an athlete. */
export interface Participante extends Educando {
  sou: MensagemClinica['autor'];
  conta: number;
}

/** The guardians, until the athlete is 18, and the linked physiotherapists; neither the athlete nor a coach. */
export async function exigirParticipante(autor: Autor, atletaId: string | undefined): Promise<Participante> {
  const { id: conta, tipo } = autor.conta;
  if (tipo === 'encarregado') {
    const educando = await exigirEducando(autor, atletaId);
    exigirQueDecida(autor, educando.atleta, 403);
    return { ...educando, sou: 'ee', conta };
  }
  if (tipo === 'fisio') return { ...(await exigirPaciente(autor, atletaId)), sou: 'fisio', conta };
  throw semDireito();
}

interface Guardada extends Pick<MensagemClinica, 'id' | 'tipo' | 'texto' | 'em'> {
  atleta: string;
  de: number;
  nome: string;
  do_fisio: number;
  anexo_nome: string | null;
  partilhavel: number;
  partilhada: number;
  feita: number;
}

/**
 * The condition under which a physiotherapist wrote the message `m`, of the account `c`. Where that account is gone,
 * one did: guardians take their messages along.
 */
const DO_FISIO = "(coalesce(c.tipo, 'fisio') = 'fisio')";

/**
 * The messages about an athlete that somebody may read: a guardian all of them; a physiotherapist what they wrote, and
 * the guardians' messages since they were accepted, or from the earlier times at which they followed the athlete.
 */
export const mensagensDe = (db: Db, { linha, atleta, sou, conta }: Participante): Promise<Guardada[]> =>
  db.all(
    `SELECT m.id, m.atleta, m.autor AS de, coalesce(c.nome, m.autor_nome) AS nome, ${DO_FISIO} AS do_fisio, m.tipo, m.texto, m.anexo_nome, m.partilhavel,
       m.partilhada, m.feita, m.em
     FROM mensagens_clinicas m LEFT JOIN contas c ON c.id = m.autor
     WHERE m.atleta = ? AND (? = 'ee' OR m.autor = ? OR (NOT ${DO_FISIO} AND EXISTS (
       SELECT 1 FROM vinculos v WHERE v.fisio = ? AND v.atleta = ? AND v.estado = 'aceite' AND (m.em >= v.em
         OR EXISTS (SELECT 1 FROM json_each(v.antes) a WHERE m.em BETWEEN a.value ->> 0 AND a.value ->> 1)))))
     ORDER BY m.em, m.id`,
    [linha.id, sou, conta, conta, atleta.id],
  );

/**
 * Whether "the guardian" or "the physiotherapist" could be more than one person: of those who are linked to the athlete,
 * or wrote once.
 */
export async function temVariosNumLado(db: Db, { linha, atleta }: Educando): Promise<boolean> {
  const varios = await db.first(
    `SELECT 1 FROM (
       SELECT 1 AS do_fisio, fisio AS quem FROM vinculos WHERE atleta = ?1 AND estado = 'aceite'
       UNION SELECT 0, encarregado FROM educandos WHERE atleta = ?1
       UNION SELECT ${DO_FISIO}, m.autor FROM mensagens_clinicas m LEFT JOIN contas c ON c.id = m.autor WHERE m.atleta = ?2
     ) GROUP BY do_fisio HAVING count(*) > 1`,
    [atleta.id, linha.id],
  );
  return !!varios;
}

export const paraOTelefone = (mensagem: Guardada, comNome: boolean): MensagemClinica => ({
  id: mensagem.id,
  autor: mensagem.do_fisio ? 'fisio' : 'ee',
  ...(comNome && { de: mensagem.nome }),
  tipo: mensagem.tipo,
  texto: mensagem.texto,
  anexo: mensagem.anexo_nome === null ? null : { nome: mensagem.anexo_nome },
  em: mensagem.em,
  partilhavel_treinador: !!mensagem.partilhavel,
  partilhado: !!mensagem.partilhada,
  recomendacao_feita: !!mensagem.feita,
});

/** A message by its id, for whoever has it in their conversation; everybody else gets 403, as for one that never was. */
export async function exigirMensagem(autor: Autor, id: string) {
  const { db } = autor;
  const deQuem = await db.first<{ atleta: string }>('SELECT atleta FROM mensagens_clinicas WHERE id = ?', [id]);
  const participante = await exigirParticipante(autor, deQuem?.atleta);
  const mensagem = (await mensagensDe(db, participante)).find((m) => String(m.id) === id);
  if (!mensagem) throw semDireito();
  return { mensagem, ...participante };
}

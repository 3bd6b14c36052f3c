import type { apiAcessosModulo, apiConsentimentosModulos, ConsentimentoModulo, DecisaoDoModulo } from '@/data/api';
import { inteiro, umDe } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { type Autor, CONTA, type Direito, rota } from '../../http/rota';
import { atletasDaFamilia, daFamilia, type Educando, exigirFamilia, quemDecide } from '../../nucleo/educandos';
import { inserir } from '../../nucleo/inserir';
import { acessosDe } from './acessos';
import { MODULOS, moduloDe } from './modulos';

const DECIDE: Direito = {
  nome: 'o encarregado até o atleta fazer 18 anos, e depois só o atleta',
  async pode(pedido) {
    const deQuem = await daFamilia(pedido, pedido.params.atletaId);
    return !!deQuem && papelDe(pedido, deQuem) === quemDecide(deQuem.atleta, pedido.agora);
  },
};

const papelDe = ({ conta }: Autor, { atleta }: Educando) => (conta.id === atleta.id ? 'atleta' : 'encarregado');

/** A module's consent as somebody of the family sees it; null for what no club asks and nobody ever answered. */
async function consentimentoDe(autor: Autor, deQuem: Educando, modulo: string): Promise<ConsentimentoModulo | null> {
  const { estado, texto, clubes, historico } = await moduloDe(autor.db, deQuem, modulo, autor.agora);
  if (!clubes.length && !historico.length) return null;
  const papel = papelDe(autor, deQuem);
  const decide = quemDecide(deQuem.atleta, autor.agora);
  // What an adult has answered is no longer the guardian's business.
  if (papel === 'encarregado' && decide === 'atleta' && historico[0]?.papel === 'atleta') return null;
  return {
    atleta_id: deQuem.linha.id,
    atleta_nome: JSON.parse(deQuem.linha.dados).nome,
    modulo,
    modulo_nome: MODULOS[modulo]?.nome ?? modulo,
    estado,
    texto,
    clubes,
    pode_decidir: papel === decide,
    pode_revogar: papel === decide,
    decide,
    // Never true here: guardians are linked to accounts, so every athlete whom this lists has one.
    atleta_sem_conta: false,
    historico,
  };
}

/** Keeps an answer, and with a no deletes the module's data. The history and the log of accesses stay. */
async function responder(
  autor: Autor,
  { atletaId, modulo }: { atletaId: string; modulo: string },
  decisao: DecisaoDoModulo['decisao'],
  textoId?: number,
): Promise<void> {
  const { db, conta, agora } = autor;
  const doModulo = MODULOS[modulo];
  if (!doModulo) throw naoEncontrado();
  const deQuem = await exigirFamilia(autor, atletaId);
  const atleta = deQuem.linha.id;
  const { estado, texto, historico } = await moduloDe(db, deQuem, modulo, agora);
  const espera = decisao === 'revogado' ? ['aceite'] : ['por_responder', 'caducado'];
  if (!espera.includes(estado)) throw new Recusa(409, 'Entretanto isto já mudou. Vê como está agora.');
  if (decisao !== 'revogado' && textoId !== texto?.id) {
    throw new Recusa(409, 'O texto mudou entretanto. Lê a nova versão antes de responder.');
  }
  await inserir(db, 'decisoes_de_modulos', {
    atleta,
    modulo,
    decisao,
    conta: conta.id,
    papel: papelDe(autor, deQuem),
    // What is withdrawn is the version that was granted.
    versao: (decisao === 'revogado' ? historico[0] : texto)?.versao ?? null,
    em: agora,
  });
  await db.run('UPDATE pedidos_de_modulos SET respondido = 1 WHERE atleta = ? AND modulo = ?', [atleta, modulo]);
  if (decisao === 'aceite') return;
  for (const tabela of doModulo.tabelas) await db.run(`DELETE FROM ${tabela} WHERE atleta = ?`, [atleta]);
}

export const rotas = [
  rota({
    metodo: 'GET',
    caminho: '/me/consentimentos',
    quem: CONTA,
    async faz(pedido): ReturnType<typeof apiConsentimentosModulos> {
      const consentimentos: ConsentimentoModulo[] = [];
      for (const { atleta_id } of await atletasDaFamilia(pedido.db, pedido.conta)) {
        const deQuem = await daFamilia(pedido, atleta_id);
        if (!deQuem) continue;
        for (const modulo of Object.keys(MODULOS)) {
          const consentimento = await consentimentoDe(pedido, deQuem, modulo);
          if (consentimento) consentimentos.push(consentimento);
        }
      }
      return { consentimentos };
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/consentimentos/:atletaId/:modulo',
    quem: DECIDE,
    entrada: { decisao: umDe('aceite', 'recusado'), texto_id: inteiro },
    faz: (pedido) => responder(pedido, pedido.params, pedido.corpo.decisao, pedido.corpo.texto_id),
  }),
  rota({
    metodo: 'POST',
    caminho: '/consentimentos/:atletaId/:modulo/revogar',
    quem: DECIDE,
    faz: (pedido) => responder(pedido, pedido.params, 'revogado'),
  }),
  rota({
    metodo: 'GET',
    caminho: '/consentimentos/:atletaId/:modulo/acessos',
    quem: DECIDE,
    async faz(pedido): ReturnType<typeof apiAcessosModulo> {
      const { linha } = await exigirFamilia(pedido, pedido.params.atletaId);
      return { acessos: await acessosDe(pedido.db, linha.id, pedido.params.modulo) };
    },
  }),
];

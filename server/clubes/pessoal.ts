import type { PapelDePessoal } from '@/data/api';
import type { Tipo } from '@/data/produto';
import { texto } from '../http/entrada';
import { naoEncontrado, Recusa, semDireito } from '../http/recusa';
import { rota } from '../http/rota';
import { contaDoCodigo } from '../nucleo/conta';
import type { Familia } from '../nucleo/familia';
import {
  clubeDoPedido,
  DIRIGIR_CLUBE,
  type DireitoNoClube,
  GERIR_CLUBE,
  SECRETARIA,
  VER_EQUIPAS_DO_CLUBE,
} from './direitos';

interface Cargo {
  /** The last part of the address at which somebody is named. */
  lista: string;
  /** Who names and removes. */
  quem: DireitoNoClube;
  /** The accounts that can hold it. */
  tipos: readonly Tipo[];
  ninguem: string;
}

const CARGOS: Record<PapelDePessoal, Cargo> = {
  coordenador: {
    lista: 'coordenadores',
    quem: DIRIGIR_CLUBE,
    tipos: ['treinador'],
    ninguem: 'Não há nenhum treinador com este código.',
  },
  fisio: {
    lista: 'fisios',
    quem: GERIR_CLUBE,
    tipos: ['fisio'],
    ninguem: 'Não há nenhum fisioterapeuta com este código.',
  },
  administrativo: {
    lista: 'administrativos',
    // Whoever could name office staff could open the children's papers, by a second account of their own.
    quem: SECRETARIA,
    tipos: ['administrativo', 'treinador'],
    ninguem: 'Não há nenhum administrativo nem treinador com este código.',
  },
};

const nomear = ([papel, { lista, quem, tipos, ninguem }]: [string, Cargo]) =>
  rota({
    metodo: 'POST',
    caminho: `/entidades/:clube/${lista}`,
    quem,
    entrada: { codigo: texto({ min: 1, max: 40 }) },
    async faz(pedido) {
      const { db, conta, corpo, agora, confirmarCodigo } = pedido;
      const dono = await contaDoCodigo(db, corpo.codigo);
      // Directors who named themselves to the office would see less of the teams, where that role goes before the
      // director's.
      if (dono?.id === conta.id) throw new Recusa(422, 'Este código é o teu: ninguém se nomeia a si próprio.');
      const nomeado = await confirmarCodigo(
        agora,
        `nomear ${conta.id}`,
        ninguem,
        () => dono && tipos.includes(dono.tipo) && dono,
      );
      const { id } = await clubeDoPedido(pedido);
      await db.run('INSERT OR IGNORE INTO papeis (clube, conta, papel) VALUES (?, ?, ?)', [id, nomeado.id, papel]);
    },
  });

const retirar = rota({
  metodo: 'DELETE',
  caminho: '/entidades/:clube/membros/:membro',
  quem: { ...VER_EQUIPAS_DO_CLUBE, nome: 'quem nomeia para o papel que a pessoa tem' },
  async faz(pedido) {
    const { db, params } = pedido;
    const membro = await db.first<{ id: number; papel: PapelDePessoal }>(
      "SELECT id, papel FROM papeis WHERE id = ? AND clube = ? AND papel <> 'dirigente'",
      [params.membro, params.clube],
    );
    if (!membro) throw naoEncontrado('Esta pessoa já não tem este papel no clube.');
    if (!(await CARGOS[membro.papel].quem.podeEm(pedido, params.clube))) throw semDireito();
    await db.run('DELETE FROM papeis WHERE id = ?', [membro.id]);
  },
});

/** Naming a club's staff by their personal codes, and removing them. */
export const PESSOAL: Familia = { rotas: [...Object.entries(CARGOS).map(nomear), retirar] };

import type { Amostra } from '../../amostra/amostra';
import { clubeDaAmostra } from '../../clubes/amostra';
import { inserir } from '../../nucleo/inserir';
import { TEXTO_ESCOLAR } from './textoEscolar.dados';

/** Inês's guardian hasn't answered yet. */
const PEDIDOS = [
  { quem: 'ines', modulo: 'escolar', clube: 'Atlético da Ribeira', respondido: 0 },
  { quem: 'ines', modulo: 'nutricao', clube: 'Atlético da Ribeira', respondido: 0 },
  { quem: 'tomas', modulo: 'escolar', clube: 'União do Vale', respondido: 1 },
  { quem: 'matilde', modulo: 'escolar', clube: 'Atlético da Ribeira', respondido: 1 },
] as const;

const AUTORIZACOES = [
  { quem: 'tomas', encarregado: 'olga' },
  { quem: 'matilde', encarregado: 'paulo' },
  { quem: 'gabriel', encarregado: 'teresa' },
];

export async function amostra(a: Amostra): Promise<void> {
  await inserir(a.db, 'textos_de_modulos', { modulo: 'escolar', versao: 1, ...TEXTO_ESCOLAR, em: a.instante(-90) });
  for (const { quem, clube, ...pedido } of PEDIDOS) {
    const deQuem = { atleta: a.atleta(quem), clube: await clubeDaAmostra(a, clube) };
    await inserir(a.db, 'pedidos_de_modulos', { ...deQuem, ...pedido });
  }
  for (const { quem, encarregado } of AUTORIZACOES) {
    await inserir(a.db, 'decisoes_de_modulos', {
      atleta: a.atleta(quem),
      modulo: 'escolar',
      decisao: 'aceite',
      versao: 1,
      conta: a.conta(encarregado).id,
      papel: 'encarregado',
      em: a.instante(-70),
    });
  }
}

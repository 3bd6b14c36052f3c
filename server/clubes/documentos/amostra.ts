import type { Documento } from '@/data/api';
import { diaMesAno } from '@/ui/datas';
import type { Amostra } from '../../amostra/amostra';
import { imagemDaAmostra } from '../../amostra/imagem';
import { pdfDaAmostra } from '../../amostra/pdf';
import { amostra as planteis } from '../../atletas/planteis';
import { equipaDeSabado } from '../../treinos/amostra/equipaDeSabado';
import { CLUBE_DA_CASA, clubeDaAmostra } from '../amostra';
import { atletasDoClube } from '../atletasDoClube';
import { arquivar } from './arquivo';
import { tiposDoClube } from './tipos';

/** A paper with so many days left. Unless it says otherwise, the office uploaded it. */
type Papel = { dias: number } & Partial<Pick<Documento, 'estado' | 'enviado_papel' | 'motivo'>>;

const VALE = 'União do Vale';
const POR_VALIDAR = { dias: 360, estado: 'pendente', enviado_papel: 'encarregado' } as const;
const RECUSADO = {
  dias: 1400,
  estado: 'recusado',
  enviado_papel: 'atleta',
  motivo: 'Falta o verso do cartão.',
} as const;

/** An athlete's papers of one type, the oldest first. All other required ones are in order. */
const EXCECOES: [clube: string, quem: string, tipo: string, papeis: Papel[]][] = [
  [CLUBE_DA_CASA, 'ines', 'exame_medico', [{ dias: -6, enviado_papel: 'encarregado' }]],
  [CLUBE_DA_CASA, 'matilde', 'exame_medico', [{ dias: 20 }, POR_VALIDAR]],
  [CLUBE_DA_CASA, 'tomas', 'identificacao', [{ dias: 25 }, RECUSADO]],
  [CLUBE_DA_CASA, 'Enzo Malheiro', 'exame_medico', []],
  [CLUBE_DA_CASA, 'Francisca Teles', 'exame_medico', [{ dias: 18 }]],
  [VALE, 'tomas', 'identificacao', []],
  [VALE, 'tomas', 'exame_medico', [{ dias: 12 }]],
  [VALE, 'Lourenço Castanheira', 'exame_medico', [{ dias: -15 }]],
];

async function encherArquivo(a: Amostra, nomeDoClube: typeof CLUBE_DA_CASA | typeof VALE): Promise<void> {
  const clube = await clubeDaAmostra(a, nomeDoClube);
  const pedidos = (await tiposDoClube(a.db, clube)).filter(({ obrigatorio }) => obrigatorio);
  for (const [i, { atleta_id: atleta, nome }] of (await atletasDoClube(a.db, clube)).entries()) {
    for (const { chave: tipo, nome: titulo } of pedidos) {
      const excecao = EXCECOES.find(([c, quem, t]) => c === nomeDoClube && a.atleta(quem) === atleta && t === tipo);
      const papeis = excecao?.[3] ?? [{ dias: tipo === 'identificacao' ? 400 + 53 * i : 90 + 7 * i }];
      for (const { dias, estado = 'validado', enviado_papel = 'clube', motivo = null } of papeis) {
        const validade = a.dia(dias);
        const enviado_em = a.instante(estado === 'validado' ? -60 - i : -2);
        const folha = [titulo, nome, `Válido até ${diaMesAno(validade)}`, 'Exemplo, sem qualquer valor.'];
        const documento = { clube, atleta, tipo, estado, validade, motivo, enviado_papel, enviado_em };
        await arquivar(a.db, documento, pdfDaAmostra(`${titulo}.pdf`, folha));
      }
    }
  }
}

export async function amostra(a: Amostra): Promise<void> {
  await a.depoisDe(planteis);
  await equipaDeSabado(a);
  await encherArquivo(a, CLUBE_DA_CASA);
  await encherArquivo(a, VALE);
  const clube = await clubeDaAmostra(a, CLUBE_DA_CASA);
  const foto = { clube, tipo: 'fotografia', estado: 'validado', enviado_papel: 'clube' } as const;
  for (const quem of ['tomas', 'matilde'] as const) {
    await arquivar(a.db, { ...foto, atleta: a.atleta(quem), enviado_em: a.instante(-40) }, imagemDaAmostra(quem));
  }
}

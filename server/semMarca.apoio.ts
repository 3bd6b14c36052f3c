import type { Db } from '@/data/db';
import { type ListaDoSync, TABELA_DA_LISTA } from '@/data/tipos';
import { FAMILIAS } from './familias';
import { COLUNAS } from './sync/receber';

/**
 * The columns about a child that carry no mark of their own, by table: they say who, when or in which state, or are only
 * given away together with a marked column of the same row.
 */
const SEM_MARCA: Record<string, string> = {
  atletas: 'posicao sexo createdAt user_id',
  resultados:
    'atletaId atletaNome drill levelId modo targetMode assignment_id createdAt speed sequencial pontos acertos erros falsosPositivos',
  athlete_measurements: 'atleta_id tipo medido_em createdAt',
  pose_analyses: 'atletaId atletaNome instanceItemId vista avaliacao status createdAt faltas',
  contas:
    'email clube tipo perfil papel_pretendido is_admin codigo palavra_passe verificado graca_ate totp_segredo totp_ativo totp_passo clube_publico foto_publica email_confirmado google bloqueada nascimento menor criada_em',
  acessos: 'so_leitura',
  niveis: 'nivel',
  notas: 'session_label rever created_at',
  avaliacoes: 'protocolo recorded_at metodo context',
  consentimentos: 'genero email nome estado codigo em respondido_em recusado_antes endereco_respondeu nascimento_dito',
  convites: 'email em',
  pedidos_de_modulos: 'respondido',
  decisoes_de_modulos: 'modulo decisao papel versao em acabou_em',
  acessos_a_modulos: 'modulo como nome em',
  partilhas: 'resumo codigo escopo criada_em expira_em revogada_em aberturas tentativas_falhadas',
  prestacoes: 'nome periodo valor_centimos vencimento vencia estado pago_em metodo',
  documentos: 'nome tipo estado validade motivo enviado_papel enviado_em mime',
  membros: 'posicao',
  atribuicoes: 'treinador equipa plano para estado concluida_em concluida_por client_op_id itens apagada',
  rotinas: 'done_at',
  flash_runs: 'stop_type stop_value timeout_ms difficulty_level criada_em terminada_em',
  telestracoes: 'treinador item titulo visivel duracao_ms marcas visto_em',
  tokens_de_envio: 'expira',
  trabalhos_de_analise: 'leitura vista resultado recusa acaba expira',
  fotogramas: 'em',
  decisoes_de_pose: 'decisao',
  sugestoes: 'analise treinador estado em',
  analises_desligadas: 'em',
  eventos_de_jogo: 'client_op_id tipo minuto momento de_penalti apagado repete',
  convocados: 'estado resposta resposta_papel presente numero slot capitao minutos golos_sofridos',
  estados_clinicos: 'fisio_nome estado em',
  notas_fisio: 'fisio fisio_nome em',
  planos_fisio: 'fisio objetivo inicio arquivado_em',
  mensagens_clinicas: 'autor autor_nome tipo anexo_nome anexo_tipo partilhavel partilhada feita em',
  testes_escolares: 'data nota nota_max',
  impressoes: 'tipo em',
};

/** What the phones send of athletes: rows whose columns lie in one text. */
const DOS_TELEFONES = ['atletas', 'resultados', 'measurements', 'poseAnalises'] as const satisfies ListaDoSync[];

/** The columns that the statements of `marcas` write: `table.column`. */
function marcadas(marcas: readonly string[]): Set<string> {
  return new Set(
    marcas.map((sql) => {
      const [, tabela, coluna] = /^UPDATE (\w+) SET .*?(\w+) = (?:\?|json_set)/.exec(sql) ?? [];
      const daLinha = /tabela = '(\w+)'/.exec(sql)?.[1];
      return daLinha ? `${daLinha}.${/'\$\.(\w+)/.exec(sql)?.[1]}` : `${tabela}.${coluna}`;
    }),
  );
}

/** Fails where something is kept about children of which nobody has said whether it may leak. */
export async function exigirMarcas(db: Db, marcas: readonly string[]): Promise<void> {
  const colunas = DOS_TELEFONES.flatMap((lista) =>
    COLUNAS[lista].map((coluna) => `${TABELA_DA_LISTA[lista]}.${coluna}`),
  );
  for (const [tabela, { atleta }] of Object.entries(FAMILIAS.tabelas)) {
    if (!atleta && tabela !== 'contas') continue;
    const todas = await db.all<{ name: string; pk: number }>(`PRAGMA table_info(${tabela})`);
    const chaves = await db.all<{ from: string }>(`PRAGMA foreign_key_list(${tabela})`);
    const ids = [...(atleta ?? []), ...chaves.map(({ from }) => from)];
    colunas.push(...todas.filter(({ name, pk }) => !pk && !ids.includes(name)).map(({ name }) => `${tabela}.${name}`));
  }
  const comMarca = marcadas(marcas);
  const ditas = new Set(
    Object.entries(SEM_MARCA).flatMap(([t, nomes]) => nomes.split(' ').map((nome) => `${t}.${nome}`)),
  );
  const porDizer = colunas.filter((coluna) => !comMarca.has(coluna) && !ditas.has(coluna));
  if (porDizer.length) {
    throw new Error(`New about a child, so give it a mark in MARCAS or a place in SEM_MARCA: ${porDizer.join(', ')}`);
  }
}

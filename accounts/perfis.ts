import { type PapelPretendido, type Perfil, PRODUTO } from '@/data/produto';
import { type Chave, t } from '@/shell/traducao';

/** Adds the label, which is looked up at each read, so that it follows the language. */
const comRotulo = <T extends object>(dados: T, chave: Extract<Chave, `dados.perfil_${string}`>) => ({
  ...dados,
  get label() {
    return t(chave);
  },
});

const IDS = [
  'treinador_gr',
  'treinador',
  'atleta',
  'encarregado',
  'fisio',
  'familiar',
  'profissional_saude',
  'dirigente',
  'administrativo',
  'admin',
] as const satisfies readonly Perfil[];

export const PERFIS = IDS.map((id) => comRotulo({ id }, `dados.perfil_${id}`));

const COM_DOCUMENTO: readonly string[] = ['treinador_gr', 'treinador', 'profissional_saude', 'fisio'];
const PAPEIS = ['adjunto', 'coordenador'] as const satisfies readonly PapelPretendido[];

/** One choice at sign-up: a profile, or a coach's profile with the role that the person is waiting for. */
export interface OpcaoRegisto {
  readonly id: Perfil | PapelPretendido;
  readonly perfil: Perfil;
  readonly papelPretendido?: PapelPretendido;
  readonly label: string;
}

export function opcoesRegisto(oferecidos: readonly string[], papeis: readonly string[]): OpcaoRegisto[] {
  return PERFIS.filter(({ id }) => oferecidos.includes(id)).flatMap(({ id }): OpcaoRegisto[] => {
    if (id !== 'treinador' || papeis.length === 0) return [comRotulo({ id, perfil: id }, `dados.perfil_${id}`)];
    const pretendidos = PAPEIS.filter((papel) => papeis.includes(papel));
    return [
      comRotulo({ id, perfil: id }, 'dados.perfil_treinador_principal'),
      ...pretendidos.map((papel) =>
        comRotulo({ id: papel, perfil: id, papelPretendido: papel }, `dados.perfil_${papel}`),
      ),
    ];
  });
}

/** What the running edition offers. */
export const OPCOES_REGISTO = opcoesRegisto(PRODUTO.registoNaApp, PRODUTO.papeisPretendidos);

/** The key of the hint under a choice. */
export function notaDoRegisto({ id, perfil }: Pick<OpcaoRegisto, 'id' | 'perfil'>) {
  if (id === 'adjunto' || id === 'coordenador' || id === 'administrativo') return `conta.depois_${id}` as const;
  return precisaVerificacao(perfil) ? 'conta.perfilTecnicoHint' : 'conta.soTecnicoHint';
}

/** Whether the profile is asked for a document that proves the profession. */
export const precisaVerificacao = (perfil: string | null | undefined): boolean => COM_DOCUMENTO.includes(perfil ?? '');

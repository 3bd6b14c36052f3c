import { CODIGOS_DE_ERRO } from '@/platform/bluetooth.tipos';
import { errosBle } from './erros.textos';

let lingua: () => 'pt' | 'en' = () => 'pt';

/** Screens show a failure's message as it is, so the app says in which language to word it. */
export function definirLinguaDosErrosBle(atual: typeof lingua): void {
  lingua = atual;
}

export class ErroBle extends Error {
  constructor(
    readonly motivo: keyof typeof errosBle,
    readonly valores: Record<string, number> = {},
  ) {
    super(errosBle[motivo][lingua()].replace(/\{(\w+)\}/g, (_, nome) => String(valores[nome])));
  }
}

/** The library's failures that the person can mend get our own words; the others stay as they are. */
export function emPalavras(erro: unknown): unknown {
  const codigo = (erro as { errorCode?: unknown } | null)?.errorCode;
  if (codigo === CODIGOS_DE_ERRO.desligado) return new ErroBle('desligado');
  if (codigo === CODIGOS_DE_ERRO.semLocalizacao) return new ErroBle('semLocalizacao');
  if (codigo === CODIGOS_DE_ERRO.ligacaoFalhou || codigo === CODIGOS_DE_ERRO.ligacaoCaiu)
    return new ErroBle('ligacaoFalhou');
  return erro;
}

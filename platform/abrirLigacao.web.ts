import { naLingua, painel } from './telefone.web';

/** A message as the phone's mail app would show it: `mailto:` knows no other escapes than percent signs. */
function carta(endereco: string): string {
  const [para = '', campos = ''] = endereco.slice('mailto:'.length).split('?');
  const { subject = '', body = '' } = Object.fromEntries(
    campos.split('&').map((campo) => campo.split('=').map(decodeURIComponent)),
  );
  return `${naLingua('Para')}: ${decodeURIComponent(para)}\n${naLingua('Assunto')}: ${subject}\n\n${body}`;
}

/** A panel stands in for the other app; its second answer plays a phone that has none. */
export async function abrirLigacao(endereco: string): Promise<void> {
  const correio = endereco.startsWith('mailto:');
  const abriu = await painel(correio ? 'Correio' : 'Navegador', correio ? carta(endereco) : endereco, [
    { rotulo: 'Fechar', valor: true },
    { rotulo: 'Não há app que abra isto', valor: false },
  ]);
  if (!abriu) throw new Error(`No app opens ${endereco}`);
}

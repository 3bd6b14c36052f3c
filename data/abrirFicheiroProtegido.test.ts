import { afterEach, expect, test, vi } from 'vitest';
import { partilharFicheiro, podePartilharFicheiros } from '@/platform/partilha';
import { telefone } from '@/platform/telefone.web';
import { abrirFicheiroProtegido } from './abrirFicheiroProtegido';

vi.mock('@/platform/partilha', () => ({ partilharFicheiro: vi.fn(), podePartilharFicheiros: vi.fn(async () => true) }));

let ecra = new AbortController();
const copias = () => Object.keys(telefone.descargas).map((nome) => nome.replace(/^\d+-/, ''));

function abrir(nome: string, responder: () => Response = () => new Response('pdf')) {
  vi.stubGlobal('fetch', async () => responder());
  return abrirFicheiroProtegido('/ficheiro', 'token', nome, 'application/pdf', ecra.signal);
}

afterEach(() => {
  ecra.abort();
  ecra = new AbortController();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ['Cartão.pdf', 'Cart_o.pdf'],
  ['../../bases/ção.db', '.._.._bases_o.db'],
  [`${'a'.repeat(90)}.pdf`, `${'a'.repeat(76)}.pdf`],
  ['', 'documento'],
])('"%s" is kept as "%s" until its screen closes', async (nome, copia) => {
  await abrir(nome);
  expect(partilharFicheiro).toHaveBeenCalledWith(Object.values(telefone.descargas)[0], 'application/pdf', nome);
  expect(copias()).toEqual([copia]);
  ecra.abort();
  expect(copias()).toEqual([]);
});

test.each([
  [403, 'Sem acesso a este ficheiro.'],
  [404, 'Erro 404'],
  [206, 'Erro 206'],
])('a reply %i leaves no file', async (status, texto) => {
  await expect(abrir('a.pdf', () => new Response('{}', { status }))).rejects.toThrow(texto);
  expect(copias()).toEqual([]);
});

test('without network it says so, not what the phone says', async () => {
  const semRede = () => {
    throw new TypeError('Failed to fetch');
  };
  await expect(abrir('a.pdf', semRede)).rejects.toThrow('Sem ligação ao servidor.');
});

test('a file that arrives after its screen has closed is neither shown nor kept', async () => {
  const abertura = abrir('a.pdf');
  ecra.abort();
  await abertura;
  expect(partilharFicheiro).not.toHaveBeenCalled();
  expect(copias()).toEqual([]);
});

test('a phone without a share sheet says where the file is', async () => {
  vi.mocked(podePartilharFicheiros).mockResolvedValueOnce(false);
  await expect(abrir('a.pdf')).rejects.toThrow(/^Guardado em blob:/);
  expect(copias()).toEqual(['a.pdf']);
});

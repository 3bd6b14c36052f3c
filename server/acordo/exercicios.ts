import { type Acordo, acrescento, instante, inteiro, logico, mapa, qualquer, texto } from './formas';
import { exercicio, guardadas, publico } from './sync';

const pastas = { pastas: [{ id: inteiro, nome: texto, exercicios: [texto] }] };
const doAutor = acrescento(texto, "another coach's shared drawing doesn't open");

export const EXERCICIOS: Acordo = {
  'GET /exercicio-pastas': { responde: pastas },
  'POST /exercicio-pastas': { pede: { nome: texto }, responde: pastas },
  'DELETE /exercicio-pastas/:pasta': { responde: pastas },
  'PUT /exercicio-pastas/:pasta/exercicios/:exercicio': { responde: pastas },
  'DELETE /exercicio-pastas/:pasta/exercicios/:exercicio': { responde: pastas },
  'GET /library/global': { consulta: { 'since?': instante }, responde: {
    exercicios: guardadas({ ...exercicio, diagrama: doAutor }), serverTime: instante,
  } },
  'GET /library/global/status': { responde: { 'latest?': instante } },
  'GET /catalogo/alteracoes': { responde: { 'alteracoes?': [{
    exercicio_id: texto, campos: mapa(qualquer), 'publico?': publico, oculto: logico,
  }] } },
  'POST /exercicios': { pede: { 'nome categoria escalaoMin? escalaoMax? descricao?': texto } },
  'GET /diagramas': { responde: { 'diagramas?': [{ exercicio_id: texto }] } },
  'GET /diagramas/:exercicio': {
    consulta: { se_houver: acrescento(texto, 'nothing: a 404 says that there is none') },
    responde: { 'diagrama?': texto, 'updated_at?': instante, do_autor: doAutor },
  },
  'PUT /diagramas/:exercicio': {
    pede: { diagrama: texto, 'updated_at_esperado?': instante }, responde: { updated_at: instante },
  },
  'DELETE /diagramas/:exercicio': {},
};

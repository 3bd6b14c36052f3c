import { idDaLinha, type Paragem } from './paragem';

const sobre = (nome: string) =>
  ({ rota: 'chat-clinico', parametros: { atletaId: idDaLinha('atletas', { nome }), nome }, edicao: 'orvel' }) as const;

export const CHAT_CLINICO: readonly Paragem[] = [
  { nome: 'chat-clinico-encarregada', ...sobre('Tomás Nogueira'), quem: 'olga', mostra: 'chatClinico.markDone' },
  { nome: 'chat-clinico-fisio', ...sobre('Tomás Nogueira'), quem: 'filipa', mostra: 'chatClinico.allowShare' },
  { nome: 'chat-clinico-vazia', ...sobre('Inês Carvalhal'), quem: 'helena', mostra: 'chatClinico.noMessages' },
  {
    nome: 'chat-clinico-aos-18',
    ...sobre('Gabriel Serrano'),
    quem: 'teresa',
    mostra: { chave: 'falhas.fez18', valores: { x: 'Gabriel Serrano' } },
  },
  {
    nome: 'chat-clinico-sem-rede',
    ...sobre('Tomás Nogueira'),
    quem: 'olga',
    semRede: true,
    mostra: 'common.retry',
  },
];

/**
 * Holds the contact messages that the sample data starts with, as plain values without any logic.
 * The sample function in mensagens.ts goes through the list, turns dias into the moment of arrival
 * and inserts everything else under the same names, so these fields have to match columns of the
 * table mensagens_de_contacto. The entries cover the cases that the administrators' list must cope
 * with: with and without a subject, answered and unanswered, and one with a very long name,
 * address, subject and text.
 */
interface Mensagem {
  nome: string;
  /**
   * An answer from the administration is mailed here, and deleting an account also deletes the
   * messages that carry its address.
   */
  email: string;
  /**
   * Left out when the writer gave none, as in Helena's message. An answer to it is then titled
   * "Re: a tua mensagem".
   */
  assunto?: string;
  /**
   * May run over several paragraphs, which are separated by an empty line.
   */
  mensagem: string;
  /**
   * Its presence alone makes a message count as answered: the list shows "replied" with it and
   * "new" without. Sample answers are only stored, so no mail is written for them.
   */
  resposta?: string;
  /** How long ago it came. */
  dias: number;
}

/** From people with an account and without one. */
export const MENSAGENS: readonly Mensagem[] = [
  {
    nome: 'Teresa Magro',
    email: 'teresa.magro@exemplo.test',
    assunto: 'Conta para a minha filha',
    mensagem: 'A minha filha tem 9 anos e treina à baliza. Já pode ter conta, ou sou eu que a crio?',
    dias: 1,
  },
  {
    nome: 'Helena Carvalhal',
    email: 'helena@exemplo.test',
    mensagem: 'Mudei de telefone e não encontro os treinos da Inês. Onde os vejo?',
    dias: 2,
  },
  {
    nome: 'Maria da Conceição Figueiredo de Vasconcelos e Albuquerque',
    email: 'maria.da.conceicao.figueiredo.de.vasconcelos@associacao-recreativa.exemplo.test',
    assunto: 'Pedido da direção sobre os registos das nossas onze equipas, da época passada e desta',
    mensagem: [
      'Bom dia. Escrevo em nome da direção da nossa associação, que tem onze equipas de formação e mais de duzentos atletas, do Sub-7 ao Sub-19.',
      'Na época passada cada treinador guardava as presenças no seu caderno. Este ano queremos que tudo fique num só sítio, para que um treinador que saia a meio da época não leve consigo o trabalho de um ano inteiro. Três dos nossos treinadores já usam a aplicação e estão contentes; os outros oito têm dúvidas, que juntei nesta mensagem.',
      'Primeira: quando um atleta passa de uma equipa para outra a meio da época, o que acontece aos treinos que já fez? O treinador novo vê-os, ou só os vê quem lhos deu? Segunda: os encarregados de educação têm de autorizar outra vez quando o filho muda de treinador? Alguns demoraram semanas a responder da primeira vez. Terceira: temos dois campos sem rede nenhuma, e um deles é onde treinam os mais novos. Quanto tempo pode um telefone ficar sem ligação antes de se perder alguma coisa?',
      'Quarta: a nossa secretaria trata das quotas numa folha de cálculo. Há maneira de passar para a aplicação o que já foi pago, sem escrever tudo de novo? Quinta: um dos treinadores de guarda-redes trabalha também noutro clube. Pode usar a mesma conta nos dois, e ver cada um só o que é seu?',
      'Não temos pressa, mas gostávamos de decidir antes da assembleia do próximo mês. Se for mais fácil, podemos falar por telefone, de preferência depois das 18h00. Obrigada pela atenção e pelo vosso trabalho.',
    ].join('\n\n'),
    dias: 4,
  },
  {
    nome: 'Bruno Salvaterra',
    email: 'bruno.salvaterra@exemplo.test',
    assunto: 'Proposta de exercício',
    mensagem: 'Propus um exercício há uma semana e ainda não o vejo na biblioteca.',
    resposta: 'Já está aprovado. Sincroniza o telefone e aparece na biblioteca.',
    dias: 9,
  },
];

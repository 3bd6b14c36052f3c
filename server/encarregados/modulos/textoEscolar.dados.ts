export const TEXTO_ESCOLAR = {
  titulo: 'Acompanhamento escolar',
  corpo: `O clube gostava de saber como corre a escola, para conciliar os treinos com os testes. Só o faz se autorizares.

O que fica registado
As disciplinas, os dias dos testes e as notas. Quem os escreve é o atleta ou o encarregado de educação. O clube não pede nada à escola.

Quem vê
O atleta, os treinadores ligados a ele e, até aos 18 anos, os encarregados de educação. Mais ninguém. Cada vez que um treinador abre estes dados, o nome dele e a hora ficam numa lista que podes ler aqui.

Para que serve
Para aliviar os treinos nas semanas de testes e para reparar cedo quando uma nota desce.

Até quando
Enquanto quiseres. Se retirares a autorização, os treinadores deixam logo de ver e os testes e as notas são apagados. Ficam só as respostas que foram dadas e a lista de quem abriu os dados.

Aos 18 anos
A autorização do encarregado de educação acaba e passa a responder o próprio atleta. Até lá responder, só ele vê os testes e as notas.

Não és obrigado a autorizar. Se recusares, nada muda nos treinos.`,
};

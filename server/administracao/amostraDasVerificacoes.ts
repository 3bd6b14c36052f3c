import type { Amostra } from '../amostra/amostra';
import { imagemDaAmostra } from '../amostra/imagem';
import { pdfDaAmostra } from '../amostra/pdf';
import { criarConta } from '../nucleo/conta';
import { inserir } from '../nucleo/inserir';

/** Coaches and physiotherapists without a phone of their own here, who wait to have their document looked at. */
export async function amostra({ db, agora, instante }: Amostra): Promise<void> {
  const certificado = ['Certificado de curso', 'Marisa Quintela do Carmo e Vasconcelos', 'Fisioterapia no desporto'];
  const pedidos = [
    {
      nome: 'Marisa Quintela do Carmo e Vasconcelos',
      email: 'marisa.quintela.do.carmo@exemplo.test',
      perfil: 'fisio',
      tipo_documento: 'certificado_curso',
      ficheiro: pdfDaAmostra('certificado.pdf', certificado),
      ha: 5,
    },
    {
      nome: 'Nélson Abrantes',
      email: 'nelson@exemplo.test',
      perfil: 'treinador',
      tipo_documento: 'cartao_profissional',
      ficheiro: imagemDaAmostra('cartao'),
      ha: 1,
    },
  ] as const;
  for (const { nome, email, perfil, tipo_documento, ficheiro, ha } of pedidos) {
    const conta = await criarConta(db, { nome, email, perfil, palavra_passe: null, emailConfirmado: true }, agora);
    await inserir(db, 'verificacoes', {
      conta_id: conta.id,
      tipo_documento,
      estado: 'pendente',
      documento: ficheiro.base64,
      documento_tipo: ficheiro.tipo,
      em: instante(-ha),
    });
  }
}

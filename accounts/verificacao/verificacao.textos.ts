import type { Textos } from '@/shell/textos';

export const verificacao = {
  title: { pt: 'Verificação profissional', en: 'Professional verification' },
  cartao_profissional: { pt: 'Cartão profissional', en: 'Professional card' },
  certificado_curso: { pt: 'Certificado de curso', en: 'Course certificate' },
  comprovativo_clube: { pt: 'Comprovativo de clube', en: 'Club proof' },
  anexarDocumento: { pt: 'Anexar documento', en: 'Attach document' },
  anexarDocumentoBody: { pt: 'Tira uma foto ou escolhe da galeria.', en: 'Take a photo or choose from the gallery.' },
  tirarFoto: { pt: 'Tirar foto', en: 'Take photo' },
  galeria: { pt: 'Galeria', en: 'Gallery' },
  naoAbrir: { pt: 'Não foi possível abrir', en: "Couldn't open" },
  naoAbrirPdf: {
    pt: 'Tenta outra vez, ou anexa uma foto do documento.',
    en: 'Try again, or attach a photo of the document.',
  },
  semPermissao: { pt: 'Sem permissão', en: 'No permission' },
  permCamara: {
    pt: 'Autoriza o acesso à câmara para tirar a foto.',
    en: 'Allow access to the camera to take the photo.',
  },
  permFotos: {
    pt: 'Autoriza o acesso às fotos para escolher a imagem.',
    en: 'Allow access to your photos to choose the image.',
  },
  tentaDeNovo: { pt: 'Tenta de novo.', en: 'Try again.' },
  naoSubmeter: { pt: 'Não foi possível submeter', en: "Couldn't submit" },
  perfilVerificado: { pt: 'Perfil verificado', en: 'Profile verified' },
  perfilVerificadoSub: {
    pt: 'Tens acesso à análise técnica. Nada a fazer aqui.',
    en: 'You have access to technical analysis. Nothing to do here.',
  },
  emAnalise: { pt: 'Em análise', en: 'Under review' },
  emAnaliseSub: {
    pt: 'O teu documento foi enviado e está a ser analisado por um administrador. Quando for aprovado, a análise técnica ativa-se.',
    en: 'Your document has been sent and is being reviewed by an administrator. Once approved, technical analysis is activated.',
  },
  lead: {
    pt: 'Envia um documento que comprove o teu perfil profissional — cartão, certificado de curso ou comprovativo do clube. Um administrador valida-o. A verificação é o que te deixa ligar a atletas com conta e ver os dados deles.',
    en: 'Send a document proving your professional profile — card, course certificate or club proof. An administrator reviews it. Verification is what lets you link to athletes with accounts and see their data.',
  },
  rejeitada: {
    pt: 'A submissão anterior não foi aprovada. Podes enviar outro documento.',
    en: 'The previous submission was not approved. You can send another document.',
  },
  motivoRecusa: { pt: 'Motivo da recusa: {motivo}', en: 'Reason given: {motivo}' },
  tipoDocumento: { pt: 'Tipo de documento', en: 'Document type' },
  documento: { pt: 'Documento', en: 'Document' },
  pdfAnexado: { pt: 'PDF anexado', en: 'PDF attached' },
  fotoAnexada: { pt: 'Foto anexada', en: 'Photo attached' },
  trocar: { pt: 'Trocar', en: 'Change' },
  anexarFoto: { pt: 'Anexar foto', en: 'Attach photo' },
  anexarPdf: { pt: 'Anexar PDF', en: 'Attach PDF' },
  consentimento: {
    pt: 'Autorizo o tratamento deste documento para verificar o meu perfil. É guardado em privado e apagado após a decisão.',
    en: 'I authorise the processing of this document to verify my profile. It is stored privately and deleted after the decision.',
  },
  submeter: { pt: 'Submeter para verificação', en: 'Submit for verification' },
  aEnviar: { pt: 'A enviar…', en: 'Sending…' },
  privado: {
    pt: 'Dado sensível: o documento fica em armazenamento restrito no servidor e é apagado assim que o administrador decide. Só ele o vê.',
    en: 'Sensitive data: the document is kept in restricted storage on the server and deleted as soon as the administrator decides. Only they can see it.',
  },
  passoTitulo: { pt: 'Último passo: prova que és um profissional', en: 'Last step: prove you are a professional' },
  passoCorpo: {
    pt: 'Até a conta estar verificada fica fechado ligar-te a atletas com conta e ver os dados deles. A prancheta, as sessões e os atletas que tu criares ficam abertos.',
    en: 'Until your account is verified, linking to athletes with accounts and seeing their data stay closed. The board, sessions and athletes you create stay open.',
  },
  agoraNao: { pt: 'Agora não', en: 'Not now' },
  faixaEnviar: { pt: 'Enviar documento', en: 'Send document' },
  faixaEmAnalise: { pt: 'Documento em análise', en: 'Document under review' },
  faixaEmAnaliseFechado: {
    pt: 'Recebemos o teu documento. Até ser validado continua fechado ligar-te a atletas com conta e ver os dados deles.',
    en: 'We received your document. Until it is approved, linking to athletes with accounts and seeing their data stay closed.',
  },
  faixaEmAnaliseAberto: {
    pt: 'Recebemos o teu documento. Avisamos-te quando for validado.',
    en: "We received your document. We'll let you know when it is approved.",
  },
  faixaFechadoTitulo: { pt: 'Conta por verificar', en: 'Account not verified' },
  faixaFechado: {
    pt: 'Está fechado ligar-te a atletas com conta e ver os dados deles. O teu trabalho — prancheta, sessões e atletas que tu criaste — continua aberto.',
    en: 'Linking to athletes with accounts and seeing their data are closed. Your own work — board, sessions and athletes you created — stays open.',
  },
  faixaFechadoRecusado: {
    pt: 'O documento que enviaste não foi aceite. Está fechado ligar-te a atletas com conta e ver os dados deles.',
    en: 'The document you sent was not accepted. Linking to athletes with accounts and seeing their data are closed.',
  },
  faixaPrazoTitulo: { pt: 'Verifica a tua conta até {data}', en: 'Verify your account by {data}' },
  faixaPrazo: {
    pt: 'Depois desse dia deixa de ser possível ligar-te a atletas com conta e ver os dados deles, até a conta estar verificada.',
    en: 'After that day, linking to athletes with accounts and seeing their data will be closed until the account is verified.',
  },
  faixaAbertoTitulo: { pt: 'Verifica a tua conta', en: 'Verify your account' },
  faixaAberto: {
    pt: 'Envia um documento profissional para a conta ficar verificada.',
    en: 'Send a professional document to get your account verified.',
  },
} as const satisfies Textos;

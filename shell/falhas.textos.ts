import type { Textos } from '@/shell/textos';

/** The server's commonest refusals, in its words. */
export const recusas = {
  semDireito: { pt: 'Não tens acesso a isto.', en: "You don't have access to this." },
  naoEncontrado: { pt: 'Não encontrámos o que pediste.', en: "We couldn't find what you asked for." },
  servidorFalhou: { pt: 'O servidor falhou. Tenta de novo.', en: 'The server failed. Try again.' },
  jaMudou: {
    pt: 'Entretanto isto já mudou. Vê como está agora.',
    en: 'This has changed in the meantime. See how it stands now.',
  },
  ficheiroGrande: { pt: 'O ficheiro é demasiado grande.', en: 'This file is too big.' },
  tentativas: {
    pt: 'Demasiadas tentativas. Tenta de novo daqui a {x} segundos.',
    en: 'Too many attempts. Try again in {x} seconds.',
  },
  entrada: {
    pt: 'O email ou a palavra-passe não estão certos. Se não te lembras dela, escreve ao apoio ao utilizador: {x}',
    en: "The email or the password isn't right. If you don't remember it, write to user support: {x}",
  },
  emailErrado: { pt: 'O email não está certo.', en: "The email isn't right." },
  codigoErrado: { pt: 'O código não está certo.', en: "The code isn't right." },
  passwordErrada: { pt: 'A palavra-passe atual não está certa.', en: "The current password isn't right." },
  passwordCurta: {
    pt: 'A palavra-passe deve ter pelo menos {x} caracteres.',
    en: 'The password must be at least {x} characters.',
  },
  contaExiste: {
    pt: 'Já existe uma conta com este email. Cada pessoa precisa do seu próprio email.',
    en: 'There is already an account with this email. Each person needs an email of their own.',
  },
  contaBloqueada: {
    pt: 'Esta conta está bloqueada. Fala com o apoio ao utilizador: {x}',
    en: 'This account is blocked. Talk to user support: {x}',
  },
  semTreinador: { pt: 'Não há nenhum treinador com este código.', en: 'No coach has this code.' },
  semFisio: { pt: 'Não há nenhum fisioterapeuta com este código.', en: 'No physiotherapist has this code.' },
  ninguemSegue: {
    pt: 'Ainda não há nenhum fisioterapeuta que acompanhe o teu educando.',
    en: 'No physiotherapist follows your child yet.',
  },
  semAutorizacao: { pt: 'Não há nenhuma autorização com este código.', en: 'No authorisation has this code.' },
  semSala: { pt: 'Não há nenhuma sala com este código.', en: 'No room has this code.' },
  jaRecusado: {
    pt: 'Já houve uma recusa. {x} pode voltar a pedir, no perfil da app.',
    en: "There has been a refusal already. {x} can ask again, in the app's profile.",
  },
  soQuemRecusou: {
    pt: 'Já houve uma recusa, e só quem a deu pode voltar atrás.',
    en: 'There has been a refusal already, and only whoever gave it can take it back.',
  },
  fez18: { pt: '{x} já fez 18 anos e decide por si.', en: '{x} is 18 now, and decides alone.' },
  conversaFechada: {
    pt: '{x} já fez 18 anos, e os encarregados já não leem esta conversa.',
    en: '{x} is 18 now, and parents and guardians no longer read this conversation.',
  },
  resumoParaNinguem: {
    pt: '{x} já fez 18 anos, e os encarregados já não leem resumos. Guarda só a nota.',
    en: '{x} is 18 now, and parents and guardians no longer read summaries. Save the note alone.',
  },
  treinadorRetirado: {
    pt: 'O teu encarregado de educação retirou o acesso deste treinador.',
    en: "Your parent or guardian removed this coach's access.",
  },
  pedidoRespondido: { pt: 'Este pedido já não está à espera.', en: 'This request is no longer waiting.' },
  perfilPorChegar: {
    pt: 'O teu perfil ainda não chegou ao serviço. Sincroniza e tenta de novo.',
    en: "Your profile hasn't reached the service yet. Sync and try again.",
  },
  faltaEncarregado: {
    pt: 'Falta a autorização do teu encarregado de educação.',
    en: "Your parent or guardian hasn't given permission yet.",
  },
  educandoFechado: {
    pt: 'A conta do teu educando está sem autorização. Vê porquê em «Consentimentos e dados».',
    en: "Your child's account has no authorisation. See why under «Consents and data».",
  },
  altura: { pt: 'A altura tem de estar entre 50 e 250 cm.', en: 'The height must be between 50 and 250 cm.' },
  peso: { pt: 'O peso tem de estar entre 10 e 250 kg.', en: 'The weight must be between 10 and 250 kg.' },
  dataPorVir: { pt: 'Essa data ainda não chegou.', en: 'That date is still to come.' },
  verificar: {
    pt: 'Verifica a tua conta para te ligares a atletas com conta.',
    en: 'Verify your account to link to athletes who have one.',
  },
  muitosLembretes: {
    pt: 'Já enviaste muitos lembretes hoje. Tenta de novo amanhã.',
    en: 'You have sent many reminders today. Try again tomorrow.',
  },
  pedidosAMesmaPessoa: {
    pt: 'Num dia só se podem enviar {x} pedidos à mesma pessoa. Tenta de novo amanhã.',
    en: 'You can send one person {x} requests a day. Try again tomorrow.',
  },
  clubeComNif: {
    pt: 'Já há um clube registado com este NIF. Se és o novo dirigente, envia a ata de tomada de posse ao apoio ao utilizador: {x}',
    en: 'A club with this tax number is registered already. If you are its new director, send the minutes of taking office to user support: {x}',
  },
  analiseDesligada: {
    pt: 'O encarregado de educação desligou a análise técnica deste atleta.',
    en: "The parent or guardian switched this athlete's technical analysis off.",
  },
  nascimentosDiferentes: {
    pt: 'As datas de nascimento são diferentes ({x}). Se é o mesmo atleta, corrige a que está errada.',
    en: "The dates of birth are different ({x}). If it's one athlete, correct the wrong one.",
  },
  atletaForaDeTi: { pt: 'Este atleta não está ligado a ti.', en: "This athlete isn't linked to you." },
  jogoApagado: { pt: 'Este jogo já não existe.', en: 'This match no longer exists.' },
  jogoAcabado: { pt: 'Este jogo já acabou.', en: 'This match is over.' },
  quemRegista: {
    pt: 'Só o treinador da equipa e os adjuntos registam os jogos.',
    en: "Only the team's coach and assistants record its matches.",
  },
  apagarJogado: {
    pt: 'Este jogo já tem registos ou minutos. Só o treinador da equipa o pode eliminar.',
    en: "This match has records or minutes. Only the team's coach can delete it.",
  },
  papelRecusado: {
    pt: 'Este documento foi recusado entretanto: {x}',
    en: 'This document has been rejected meanwhile: {x}',
  },
  papelValidado: {
    pt: 'Este documento foi validado entretanto.',
    en: 'This document has been validated meanwhile.',
  },
  fichaAntesDoJogo: {
    pt: 'A ficha só se fecha a partir do dia do jogo.',
    en: 'The sheet can be closed from the day of the match on.',
  },
  adiarFechado: {
    pt: 'A ficha deste jogo está fechada: o jogo já não pode passar para um dia por chegar.',
    en: "This match's sheet is closed: the match can't move to a day to come.",
  },
  temMinutos: {
    pt: '{x} tem minutos neste jogo, cuja ficha já está fechada.',
    en: '{x} has minutes in this match, and its sheet is closed.',
  },
  temRegistos: {
    pt: '{x} tem registos na ficha deste jogo. Apaga-os primeiro.',
    en: "{x} has records on this match's sheet. Delete them first.",
  },
  registoSemConvocado: {
    pt: "O registo dos {x}' é de um atleta que não foi convocado.",
    en: "The record at {x}' is of a player who wasn't called up.",
  },
  foraDaConvocatoria: {
    pt: 'Um destes atletas já não está na convocatória.',
    en: 'One of these players is no longer called up.',
  },
  salaTerminada: { pt: 'Esta sala já terminou.', en: 'This room has ended.' },
  codigoDeReacao: {
    pt: 'Este código é de uma sala de reação: entra em «Reação de sala».',
    en: 'This code is for a reaction room: join it from "Room reaction".',
  },
  codigoDeFlash: {
    pt: 'Este código é de uma sala Flash: entra em «Flash».',
    en: 'This code is for a Flash room: join it from "Flash".',
  },
} as const satisfies Textos;

/** What a failure says. The error carries the Portuguese, with a number or a name as `{x}`. */
export const falhas = {
  semLigacao: {
    pt: 'Sem ligação ao servidor. Verifica a internet.',
    en: "Can't reach the server. Check your internet connection.",
  },
  sessaoInvalida: { pt: 'Sessão inválida ou expirada.', en: 'Your session is no longer valid.' },
  loginExpirado: {
    pt: 'Sessão inválida ou expirada. Inicia sessão de novo.',
    en: 'Your session is no longer valid. Sign in again.',
  },
  semResposta: { pt: 'Erro {x}', en: 'Error {x}' },
  subida: { pt: 'A subida falhou ({x}).', en: 'The upload failed ({x}).' },
  upload: { pt: 'O upload falhou ({x}).', en: 'The upload failed ({x}).' },
  clipeSemEspaco: {
    pt: 'O telemóvel não tem espaço para guardar o clipe.',
    en: 'The phone has no room to keep the clip.',
  },
  consulta: { pt: 'A consulta falhou ({x}).', en: "Couldn't ask for the result ({x})." },
  servicoRecusou: {
    pt: 'Autorização recusada pelo serviço de análise.',
    en: 'The analysis service refused the authorisation.',
  },
  videoLongo: {
    pt: 'Vídeo demasiado longo (máx. {x}s). Grava um clip mais curto.',
    en: 'This video is too long (max. {x}s). Record a shorter clip.',
  },
  videoGrande: { pt: 'Vídeo demasiado grande (máx. {x} MB).', en: 'This video is too big (max. {x} MB).' },
  semFicheiro: { pt: 'Sem acesso a este ficheiro.', en: "You can't open this file." },
  guardado: { pt: 'Guardado em {x}', en: 'Saved in {x}' },
  outroSeparador: {
    pt: 'A aplicação já está aberta noutro separador. Fecha-o e recarrega esta página.',
    en: 'The app is already open in another tab. Close that one and reload this page.',
  },
  ...recusas,
} as const satisfies Textos;

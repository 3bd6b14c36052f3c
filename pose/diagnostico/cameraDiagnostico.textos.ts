import type { Textos } from '@/shell/textos';

export const cameraDiagnostico = {
  title: { pt: 'Diagnóstico de câmara', en: 'Camera diagnostics' },
  intro: {
    pt: 'Mede que cadências a app consegue pedir a esta câmara. É isto que decide se o sprint, a agilidade e a impulsão podem ser medidos por vídeo em vez de a cronómetro.',
    en: 'Measures which frame rates the app can request from this camera. This is what decides whether the sprint, agility and jump can be measured by video instead of by stopwatch.',
  },
  verificar: { pt: 'Verificar', en: 'Check' },
  verificarDeNovo: { pt: 'Verificar de novo', en: 'Check again' },
  semPermissao: {
    pt: 'Sem permissão de câmara. Ativa-a nas definições da app e repete.',
    en: 'No camera permission. Enable it in the app settings and try again.',
  },
  semCamara: {
    pt: 'Nenhuma câmara encontrada. A verificação não corre no cliente de desenvolvimento: precisa de uma versão instalada da app.',
    en: 'No camera found. The check does not run in the development client: it needs an installed build of the app.',
  },
  falhaLeitura: {
    pt: 'Falhou a leitura das câmaras neste dispositivo.',
    en: 'Failed to read the cameras on this device.',
  },
  copiar: { pt: 'Copiar relatório', en: 'Copy report' },
  copiado: { pt: 'Copiado', en: 'Copied' },
  camaraTraseira: { pt: 'Câmara traseira', en: 'Rear camera' },
  camaraFrontal: { pt: 'Câmara frontal', en: 'Front camera' },
  nomeFormatos: { pt: '{nome} · {formatos} formatos', en: '{nome} · {formatos} formats' },
  nomeUmFormato: { pt: '{nome} · 1 formato', en: '{nome} · 1 format' },
  melhorRes: { pt: 'melhor {larg}×{alt}', en: 'best {larg}×{alt}' },
  clipHeader: { pt: 'Orvel Quane — diagnóstico de câmara ({os})', en: 'Orvel Quane — camera diagnostics ({os})' },
  clipLinha: { pt: '{posicao} · {nome} · {formatos} formatos', en: '{posicao} · {nome} · {formatos} formats' },
  clipEscalao: {
    pt: '  {fps} fps — melhor {larg}×{alt} ({total} formatos)',
    en: '  {fps} fps — best {larg}×{alt} ({total} formats)',
  },
  vBomTitulo: { pt: '{fps} fps — dá para tudo', en: '{fps} fps — good for everything' },
  vBom1: {
    pt: 'Sprint e agilidade por vídeo: erro ~8 ms contra bandas de 200 ms.',
    en: 'Sprint and agility by video: ~8 ms error against 200 ms bands.',
  },
  vBom2: {
    pt: 'Impulsão por tempo de voo: erro ~1-2 cm contra bandas de 10 cm.',
    en: 'Jump by flight time: ~1-2 cm error against 10 cm bands.',
  },
  vMedioTitulo: { pt: '{fps} fps — chega para os cronometrados', en: '{fps} fps — enough for the timed tests' },
  vMedio1: {
    pt: 'Sprint e agilidade por vídeo: erro ~33 ms contra bandas de 200 ms. Folgado.',
    en: 'Sprint and agility by video: ~33 ms error against 200 ms bands. Comfortable.',
  },
  vMedio2: {
    pt: 'Impulsão por tempo de voo: erro ~3 cm contra bandas de 10 cm. No limite.',
    en: 'Jump by flight time: ~3 cm error against 10 cm bands. At the limit.',
  },
  vMedio3: {
    pt: 'Alternativa para a impulsão: medir pela ALTURA da anca (pose), onde o fps não pesa.',
    en: "Alternative for the jump: measure by hip HEIGHT (pose), where frame rate doesn't matter.",
  },
  vMauTitulo: { pt: '{fps} fps — só os cronometrados', en: '{fps} fps — timed tests only' },
  vMau1: {
    pt: 'Sprint e agilidade: erro ~67 ms. Continua a ser 4× melhor que o cronómetro manual (±250 ms).',
    en: 'Sprint and agility: ~67 ms error. Still 4× better than the manual stopwatch (±250 ms).',
  },
  vMau2: {
    pt: 'Impulsão por tempo de voo: erro ~8 cm contra bandas de 10 cm. Não serve.',
    en: 'Jump by flight time: ~8 cm error against 10 cm bands. Not good enough.',
  },
  vMau3: {
    pt: 'A impulsão terá de ser medida pela ALTURA da anca (pose), não pelo tempo.',
    en: 'The jump will have to be measured by hip HEIGHT (pose), not by time.',
  },
} as const satisfies Textos;

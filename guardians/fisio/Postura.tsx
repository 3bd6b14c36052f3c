import type { AnaliseDaFicha, FichaFisio } from '@/data/api';
import { lerAchado, lerMedida, observacoesApresentadas } from '@/pose';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Pilha, Text } from '@/ui';
import { comMaiuscula } from '@/ui/comMaiuscula';
import { dataEscrita } from '../dataEscrita';
import { Seccao } from '../Seccao';
import { textoDaMetrica } from './regras';

/** The posture analyses: measured values and clinical terms for a verified professional, plain words for others. */
export function Postura({ ficha, tecnico }: { ficha: FichaFisio; tecnico: boolean }) {
  const { t } = useI18n();
  const { analises, poseDesligada } = ficha;
  const nada = poseDesligada ? 'fisioFicha.poseOff' : !analises.length && 'fisioFicha.noPoseYet';
  return (
    <Seccao titulo={t('fisioFicha.secPosture')}>
      {nada ? (
        <Text letra="nota">{t(nada)}</Text>
      ) : (
        analises.map((analise) => <Analise key={analise.id} analise={analise} tecnico={tecnico} />)
      )}
    </Seccao>
  );
}

function Analise({ analise, tecnico }: { analise: AnaliseDaFicha; tecnico: boolean }) {
  const { t } = useI18n();
  const { vista, createdAt, observacoes: emSimples } = analise;
  const observacoes = (!tecnico && emSimples) || observacoesApresentadas(analise, tecnico);
  return (
    <Cartao gap={10} testID="analise">
      <Fila entre>
        <Text role="heading" letra="forte">
          {t(vista === 'frontal' ? 'fisioFicha.viewFront' : 'fisioFicha.viewSide')}
        </Text>
        <Text letra="detalhe">
          {dataEscrita(createdAt, { day: '2-digit', month: 'short', year: '2-digit' }) || createdAt}
        </Text>
      </Fila>
      {tecnico && <Medidas metricas={analise.metricas} />}
      {!observacoes.length && <Text letra="nota">{t('fisioFicha.noObs')}</Text>}
      {observacoes.map(({ faltaId, titulo, margemTexto, confiancaTexto, encaminhamento }) => (
        <Pilha key={faltaId} gap={3}>
          <Text letra="forte">{comMaiuscula(lerAchado(titulo))}</Text>
          {!!margemTexto && <Text letra="detalhe">{lerMedida(margemTexto)}</Text>}
          {!!confiancaTexto && (
            <Text letra="detalhe">{t('fisioFicha.detection', { txt: lerMedida(confiancaTexto) })}</Text>
          )}
          {!!encaminhamento && <Text letra="nota">{lerAchado(encaminhamento)}</Text>}
        </Pilha>
      ))}
    </Cartao>
  );
}

function Medidas({ metricas }: Pick<AnaliseDaFicha, 'metricas'>) {
  const medidas = Object.entries(metricas).flatMap(([nome, metrica]) => {
    const texto = textoDaMetrica(metrica);
    return texto ? { nome, texto } : [];
  });
  if (!medidas.length) return null;
  return (
    <Fila quebra gap={6}>
      {medidas.map(({ nome, texto }) => (
        <Cartao key={nome} gap={1} style={{ paddingHorizontal: 10, paddingVertical: 6, borderRadius: 10 }}>
          <Text letra="miudo">{lerMedida(nome)}</Text>
          <Text letra="detalhe" cor="text" peso={600}>
            {texto}
          </Text>
        </Cartao>
      ))}
    </Fila>
  );
}

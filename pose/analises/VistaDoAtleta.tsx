import { PRODUTO, temInstrumento } from '@/data/produto';
import type { PoseAnalise } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { emPalavras } from '@/shell/traducao';
import { BackHeader, Cartao, Fila, HeroCard, Icon, Label, Ligacao, Pilha, PrimaryButton, Screen, Text } from '@/ui';
import { comMaiuscula } from '@/ui/comMaiuscula';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { observacoesApresentadas } from '../observacoes/observacoes';
import { DoTreinador } from '../telestracao/DoTreinador';
import { analiseDoAtleta, type Leitura, lerAnalise } from './avaliacao';
import { Nota } from './Nota';

const MANCHETES = {
  BOM: { texto: 'analises.boaBase', icon: 'thumb-up', cor: 'success' },
  ACEITAVEL: { texto: 'analises.quaseLa', icon: 'thumb-up', cor: 'aviso' },
  MAU: { texto: 'analises.continuaTreinar', icon: 'bulb', cor: 'mau' },
} as const;

/** Reads an analysis in the plain words that its athlete gets. */
function ler(analise: PoseAnalise) {
  const observacoes = observacoesApresentadas(analise, false);
  return { observacoes, ...lerAnalise(analise, observacoes) };
}

interface Props {
  analises: readonly PoseAnalise[];
  aoPuxar: () => Promise<unknown>;
}

/** An athlete's own latest analysis: tips, and never a figure or the name of a fault. */
export function VistaDoAtleta({ analises, aoPuxar }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const [maisNova] = analises;
  const analise = analiseDoAtleta(analises);
  // Field players come only for the clips that a coach has shared.
  if (!temInstrumento(PRODUTO, 'analiseDePose')) {
    return (
      <Screen aoPuxar={aoPuxar}>
        <BackHeader title={t('analises.tituloAtleta')} />
        <DoTreinador sozinhos />
      </Screen>
    );
  }
  return (
    <Screen aoPuxar={aoPuxar}>
      <BackHeader title={t('analises.tituloAtleta')} />
      <HeroCard icon="video" title={t('analises.heroTitulo')} subtitle={t('analises.heroSub')}>
        <PrimaryButton
          icon="camera"
          label={t('analises.gravarAgora')}
          onPress={() => abrir('analise-captura')}
          style={{ marginTop: 16 }}
        />
      </HeroCard>
      <Pilha gap={18}>
        {/* Says that the newest clip has no result, or the former result would pass for its own. */}
        {maisNova && maisNova !== analise && <SemResultado situacao={ler(maisNova).situacao} />}
        <DoTreinador />
        {analise ? (
          <Pilha>
            <Label>{t('analises.ultimaAnalise')}</Label>
            <UltimaAnalise analise={analise} />
          </Pilha>
        ) : (
          <Text letra="nota">{t('analises.atletaVazio')}</Text>
        )}
        <Nota icon="shield-check" cor="textMuted" texto={t('analises.treinadorVe')} />
      </Pilha>
    </Screen>
  );
}

function UltimaAnalise({ analise }: { analise: PoseAnalise }) {
  const { t } = useI18n();
  const { observacoes, situacao, avaliacao } = ler(analise);
  const manchete = situacao !== 'falhou' && avaliacao && MANCHETES[avaliacao];
  return (
    <Cartao gap={12} testID="ultima-analise">
      <Fila gap={12}>
        {manchete && <Icon name={manchete.icon} size={26} cor={manchete.cor} />}
        <Pilha gap={2} style={{ flex: 1 }}>
          {manchete && <Text letra="titulo">{t(manchete.texto)}</Text>}
          <Text letra="detalhe">
            {porPontos(diaMesAno(analise.createdAt), emPalavras('analises.vista_', analise.vista))}
          </Text>
        </Pilha>
      </Fila>
      {situacao !== 'medida' && <SemResultado situacao={situacao} />}
      {situacao === 'medida' && avaliacao === 'BOM' && !observacoes.length && (
        <Nota icon="check" cor="success" texto={t('analises.tudoBem')} />
      )}
      {situacao === 'medida' &&
        observacoes.map(({ faltaId, dica, titulo }) => (
          <Nota key={faltaId} icon="bulb" texto={comMaiuscula(dica ?? titulo)} />
        ))}
    </Cartao>
  );
}

/** Why there are no tips for a clip: not yet, or never. */
function SemResultado({ situacao }: Pick<Leitura, 'situacao'>) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  if (situacao === 'aProcessar') return <Nota icon="clock" cor="aviso" texto={t('analises.aVerVideo')} />;
  return (
    <Pilha>
      {situacao === 'falhou' ? (
        <Nota icon="x" cor="danger" texto={t('analises.falhouAtleta')} />
      ) : (
        <Nota icon="info-circle" texto={t('analises.naoMedida')} />
      )}
      <Ligacao icon="camera" label={t('analises.gravarDeNovo')} onPress={() => abrir('analise-captura')} />
    </Pilha>
  );
}

import type { Clipe } from '@/data/clipes';
import type { Atleta } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { escreverMomento } from '@/shell/escreverMomento';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import {
  BackHeader,
  Carregado,
  confirmar,
  Escolha,
  Espera,
  Fila,
  Icon,
  Label,
  Ligacao,
  Linha,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { porPontos } from '@/ui/porPontos';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { semPartir } from '@/ui/semPartir';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { MAX_DUR_SEC } from '../servico/validarVideo';
import { atletasAFilmar } from './atletasAFilmar';
import { useCaptura } from './useCaptura';

const VISTAS = ['frontal', 'lateral'] as const;

const comNomes = (atletas: readonly Atleta[]) => {
  const nomeDe = nomesDistintos(atletas);
  return atletas.map((atleta) => ({
    value: atleta.id,
    label: porPontos(nomeDe(atleta), semPartir(atleta.escalao)),
  }));
};

/** Makes a new analysis: whose stance, seen from where, and the clip of it. */
export function AnaliseCaptura() {
  useProtegerEcra();
  const { t } = useI18n();
  const eAtleta = useLogin()?.user.tipo === 'atleta';
  const carga = useCarregarLocal(['atletas-a-filmar'], atletasAFilmar);
  const captura = useCaptura(carga.dados?.proprio);
  const { video, vista, erro, escolher, escolherVideo, aEnviar } = captura;
  const atleta = carga.dados?.atletas.find(({ id }) => id === captura.atletaId);
  const sair = useSairDoFormulario(captura);
  /** Stands beside the clip: the choice may have been meant for the next one, and is out of sight in a large squad. */
  const deQuem = !carga.dados?.proprio && atleta && nomesDistintos(carga.dados?.atletas ?? [])(atleta);
  const duracao = video?.duracaoMs ? ` (~${Math.round(video.duracaoMs / 1000)}s)` : '';

  return (
    <Screen>
      <BackHeader title={t('analiseCaptura.title')} onBack={sair} />
      <Pilha gap={18}>
        <Text letra="nota">
          {t(eAtleta ? 'analiseCaptura.introAtleta' : 'analiseCaptura.intro', { max: MAX_DUR_SEC })}
        </Text>
        <Pilha gap={4}>
          <Label campo>{t('analiseCaptura.atleta')}</Label>
          <Carregado carga={carga} espera={<Espera pequena />}>
            {({ atletas }) =>
              atletas.length ? (
                <Escolha
                  label={t('analiseCaptura.atleta')}
                  opcoes={comNomes(atletas)}
                  value={atleta?.id}
                  onChange={(atletaId) => escolher({ atletaId })}
                  disabled={aEnviar}
                />
              ) : (
                <SemAtletas eAtleta={eAtleta} />
              )
            }
          </Carregado>
        </Pilha>
        <Pilha gap={4}>
          <Label campo>{t('analiseCaptura.vista')}</Label>
          <Escolha
            label={t('analiseCaptura.vista')}
            opcoes={VISTAS.map((value) => ({ value, label: t(`analiseCaptura.${value}`) }))}
            value={vista}
            onChange={(nova) => escolher({ vista: nova })}
            disabled={aEnviar}
          />
          <Text letra="detalhe" style={{ marginTop: 4 }}>
            {t(`analiseCaptura.${vista}Dica`)}
          </Text>
        </Pilha>
        <Pilha gap={4}>
          <Label>{t('analiseCaptura.videoBase')}</Label>
          {video && (
            <Fila gap={6} style={{ marginBottom: 6 }}>
              <Icon name="check" size={16} cor="success" />
              <Text letra="forte" cor="success">
                {porPontos(t('analiseCaptura.videoPronto') + duracao, deQuem)}
              </Text>
            </Fila>
          )}
          <Fila gap={10}>
            <SecondaryButton
              icon="video"
              label={t('analiseCaptura.gravar')}
              onPress={() => escolherVideo('camara')}
              disabled={aEnviar}
              style={{ flex: 1 }}
            />
            <SecondaryButton
              icon="photo"
              label={t('analiseCaptura.galeria')}
              onPress={() => escolherVideo('galeria')}
              disabled={aEnviar}
              style={{ flex: 1 }}
            />
          </Fila>
        </Pilha>
        <Mensagem texto={erro} />
        <PrimaryButton label={t('analiseCaptura.enviar')} onPress={() => captura.enviar(atleta)} aFazer={aEnviar} />
        {carga.dados && !aEnviar && <PorEnviar {...captura} atletas={carga.dados.atletas} />}
        {/* The list of athletes appears above these controls once it has loaded, and moves them. */}
        <ResguardoAoMudar de={carga.estado} />
      </Pilha>
    </Screen>
  );
}

interface PorEnviarProps extends Pick<ReturnType<typeof useCaptura>, 'porEnviar' | 'retomar' | 'apagar'> {
  atletas: readonly Atleta[];
}

/** When a clip was filmed, to the second: two children may be filmed within a minute, and a clip can't be watched here. */
const quando = (em: string) =>
  escreverMomento(new Date(em), {
    day: 'numeric',
    month: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  });

/** Clips that were filmed without network, or one after the other, or left behind when the app was ended. */
function PorEnviar({ porEnviar, atletas, retomar, apagar }: PorEnviarProps) {
  const { t } = useI18n();
  const perguntar = (clipe: Clipe) =>
    confirmar(t('analiseCaptura.apagarClipe'), t('analiseCaptura.apagarClipeBody'), {
      label: t('common.delete'),
      onPress: () => apagar(clipe),
    });
  const distinto = nomesDistintos(atletas);
  const nomeDe = (atleta?: Atleta) => (atleta ? distinto(atleta) : t('analiseCaptura.semAtleta'));
  if (!porEnviar.length) return null;
  return (
    <Pilha gap={8}>
      <Label>{t('analiseCaptura.porEnviar')}</Label>
      {porEnviar.map((clipe) => (
        <Linha
          key={clipe.id}
          icon="video"
          title={nomeDe(atletas.find(({ id }) => id === clipe.atletaId))}
          subtitle={porPontos(t(`analiseCaptura.${clipe.vista}`), clipe.filmado && quando(clipe.filmado.em))}
          onPress={() => retomar(clipe)}
          fim={<Ligacao label={t('common.delete')} cor="danger" onPress={() => perguntar(clipe)} />}
        />
      ))}
    </Pilha>
  );
}

/** An athlete who has put off their profile has nobody else to film. */
function SemAtletas({ eAtleta }: { eAtleta: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  if (!eAtleta) return <Text letra="nota">{t('analiseCaptura.semAtletas')}</Text>;
  return (
    <Fila quebra entre>
      <Text letra="nota">{t('perfil.semPerfil')}</Text>
      <Ligacao label={t('perfil.completarPerfil')} onPress={() => abrir('onboarding')} />
    </Fila>
  );
}

import { useState } from 'react';
import type { PoseAnalise } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import {
  BackHeader,
  Carregado,
  Escolha,
  Espera,
  Fila,
  Icon,
  Label,
  Ligacao,
  Mensagem,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { MAX_DUR_SEC } from '../servico/validarVideo';
import { atletasAFilmar } from './atletasAFilmar';
import { useCaptura } from './useCaptura';

const VISTAS = ['frontal', 'lateral'] as const;

/** Makes a new analysis: whose stance, seen from where, and the clip of it. */
export function AnaliseCaptura() {
  useProtegerEcra();
  const { t } = useI18n();
  const eAtleta = useSessao()?.user.tipo === 'atleta';
  const carga = useCarregarLocal(['atletas-a-filmar'], atletasAFilmar);
  const [escolhido, escolherAtleta] = useState<string | null>(null);
  const [vista, setVista] = useState<PoseAnalise['vista']>('frontal');
  const { video, erro, escolher, enviar, aEnviar } = useCaptura();
  const atleta = carga.dados?.proprio ?? carga.dados?.atletas.find(({ id }) => id === escolhido);
  const duracao = video?.duracaoMs ? ` (~${Math.round(video.duracaoMs / 1000)}s)` : '';

  return (
    <Screen>
      <BackHeader title={t('analiseCaptura.title')} />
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
                  opcoes={atletas.map(({ id, nome, escalao }) => ({
                    value: id,
                    label: porPontos(nome, semPartir(escalao)),
                  }))}
                  value={atleta?.id}
                  onChange={escolherAtleta}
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
            onChange={setVista}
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
                {t('analiseCaptura.videoPronto') + duracao}
              </Text>
            </Fila>
          )}
          <Fila gap={10}>
            <SecondaryButton
              icon="video"
              label={t('analiseCaptura.gravar')}
              onPress={() => escolher('camara')}
              disabled={aEnviar}
              style={{ flex: 1 }}
            />
            <SecondaryButton
              icon="photo"
              label={t('analiseCaptura.galeria')}
              onPress={() => escolher('galeria')}
              disabled={aEnviar}
              style={{ flex: 1 }}
            />
          </Fila>
        </Pilha>
        <Mensagem texto={erro} />
        <PrimaryButton label={t('analiseCaptura.enviar')} onPress={() => enviar(atleta, vista)} aFazer={aEnviar} />
      </Pilha>
    </Screen>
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

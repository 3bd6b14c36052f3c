import { useState } from 'react';
import { View } from 'react-native';
import { apiCargaSemanal, type CargaSemanal } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { BotaoDeIcone, Cartao, Espera, Fila, Separador, Text } from '@/ui';
import { COR_DOS_JOGOS, comparacao, fmtIntervalo, fmtMin, GENEROS, segundaISO } from './cargaSemanal';

interface Props {
  atletaId: string;
  /** The server doesn't have the athlete yet. */
  porSincronizar?: boolean;
}

/** An athlete's load in this week and the earlier ones; nothing while nobody is signed in. */
export function CargaSemanalCard(props: Props) {
  const auth = useLogin();
  // The week that stays on screen while the next one loads is never another athlete's.
  return auth ? <Semanas key={`${auth.user.id} ${props.atletaId}`} {...props} /> : null;
}

function Semanas({ atletaId, porSincronizar }: Props) {
  const { t } = useI18n();
  const [{ semana, anterior }, setEscolha] = useState<{ semana: number; anterior?: CargaSemanal }>({ semana: 0 });
  const { dados, estado, recusada } = useCarregar(['carga', atletaId, semana], ({ token }) =>
    apiCargaSemanal(token, atletaId, segundaISO(semana)),
  );
  if (recusada && anterior) setEscolha({ semana });
  const carga = dados?.carga ?? anterior;
  const passar = (passo: number) => setEscolha({ semana: semana + passo, anterior: carga });

  return (
    <Cartao gap={10}>
      <Fila quebra entre gap={0}>
        <Text role="heading" letra="cartao">
          {t('cargaSemanalCard.title')}
        </Text>
        <Fila gap={0} style={{ marginLeft: 'auto', marginRight: -10 }}>
          <BotaoDeIcone
            icon="chevron-left"
            cor="accent"
            label={t('cargaSemanalCard.semanaAnterior')}
            onPress={() => passar(-1)}
          />
          <Text letra="detalhe" peso={600} centro aria-live="polite" style={{ minWidth: 100 }}>
            {carga ? fmtIntervalo(carga.semana.inicio, carga.semana.fim) : '…'}
          </Text>
          <BotaoDeIcone
            icon="chevron-right"
            cor={semana < 0 ? 'accent' : 'textMuted'}
            disabled={semana === 0}
            label={t('cargaSemanalCard.semanaSeguinte')}
            onPress={() => passar(1)}
          />
        </Fila>
      </Fila>
      {estado === 'erro' ? (
        <Text letra="nota">{t(`cargaSemanalCard.${porSincronizar ? 'porSincronizar' : 'offline'}`)}</Text>
      ) : (
        <Semana carga={carga} />
      )}
    </Cartao>
  );
}

function Semana({ carga }: { carga: CargaSemanal | undefined }) {
  const { t } = useI18n();
  if (!carga) return <Espera pequena style={{ paddingVertical: 24 }} />;
  if (!carga.total.au) return <Text letra="nota">{t('cargaSemanalCard.vazio')}</Text>;

  const variacao = comparacao(carga);
  return (
    <>
      <Fila gap={3} aria-hidden>
        {GENEROS.filter(({ genero }) => carga[genero].au > 0).map(({ genero, cor }) => (
          <View key={genero} style={{ flex: carga[genero].au, height: 12, borderRadius: 4, backgroundColor: cor }} />
        ))}
      </Fila>
      <Fila quebra style={{ columnGap: 14, rowGap: 4 }}>
        {GENEROS.map(({ genero, cor }) => (
          <Fila key={genero} gap={5}>
            <View style={{ width: 9, height: 9, borderRadius: 2, backgroundColor: cor }} />
            <Text letra="detalhe">
              {t(`cargaSemanalCard.${genero}`)}{' '}
              <Text cor="text" peso={600}>
                {fmtMin(carga[genero].minutos)}
              </Text>
            </Text>
          </Fila>
        ))}
      </Fila>
      <Separador />
      <Fila quebra entre style={{ rowGap: 4 }}>
        <Text letra="nota" cor="text">
          {t('cargaSemanalCard.total')} <Text peso={800}>{fmtMin(carga.total.minutos)}</Text>
          <Text cor="textMuted">{` · ${carga.total.au} AU`}</Text>
        </Text>
        <Text letra="detalhe" peso={600} cor={variacao.cor} style={{ flexShrink: 1 }}>
          {variacao.texto}
        </Text>
      </Fila>
      {carga.pico && (
        <Text letra="detalhe" cor={COR_DOS_JOGOS}>
          {t('cargaSemanalCard.aviso')}
        </Text>
      )}
    </>
  );
}

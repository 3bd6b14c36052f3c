import { textoDaPosicao } from '@/athletes';
import type { FichaFisio } from '@/data/api';
import { apiFichaFisio, apiNotasFisio } from '@/data/api/fisio';
import { idadeAnos } from '@/data/idade';
import { imcDe } from '@/data/medidas';
import { modoTecnico } from '@/data/modoTecnico';
import type { Auth } from '@/data/tipos';
import { type Carga, useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar, useParametros } from '@/shell/navegar';
import type { RascunhoAEnviar } from '@/shell/useRascunho';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import { Cartao, escreverNumero, Linha, Pilha, Resto, Screen, Text } from '@/ui';
import { Crescimento, Ladrilho } from '../Crescimento';
import { AMBAR, AZUL_VERDE } from '../cores';
import { EcraDoEducando } from '../EcraDoEducando';
import { Recado } from '../Recado';
import { Seccao } from '../Seccao';
import { NotaNova } from './NotaNova';
import { Notas } from './Notas';
import { Postura } from './Postura';
import { type NotaEscrita, useNotaNova } from './useNotaNova';
import { useRascunhoClinico } from './useRascunhoClinico';

async function lerFicha({ token }: Auth, atletaId: string) {
  const [ficha, { notas }] = await Promise.all([apiFichaFisio(token, atletaId), apiNotasFisio(token, atletaId)]);
  return { ficha, notas };
}

/** An athlete as the physiotherapist whom the guardian chose sees them, and that physiotherapist's own notes. */
export function FisioFicha() {
  const { atletaId = '' } = useParametros('fisio-ficha');
  const carga = useCarregar(['ficha-do-fisio', atletaId], (auth) => lerFicha(auth, atletaId), {
    esquecer: true,
    semPassado: true,
  });
  const rascunho = useRascunhoClinico<NotaEscrita>('apontamento clínico', atletaId, carga.recusada);
  return rascunho ? <Ficha carga={carga} rascunho={rascunho} /> : <Screen>{null}</Screen>;
}

interface Props {
  carga: Carga<Awaited<ReturnType<typeof lerFicha>>>;
  rascunho: RascunhoAEnviar<NotaEscrita>;
}

function Ficha({ carga, rascunho }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { atletaId = '', nome } = useParametros('fisio-ficha');
  const user = useLogin()?.user;
  const tecnico = modoTecnico(user?.perfil, user?.verificado);
  const notaNova = useNotaNova(atletaId, rascunho, carga);
  // A note that was being written is shown even if the record doesn't load, since nothing else leads to it then. A
  // refusal takes it away too.
  const { alterado, limpar } = notaNova.formulario;
  const falhou = carga.estado === 'erro' || carga.estado === 'semLogin';
  const porGuardar = falhou && !carga.dados && !carga.recusada && alterado;
  const recuar = useSairDoFormulario({ alterado: alterado && !carga.recusada, limpar });

  return (
    <EcraDoEducando
      title={nome || t('fisioFicha.recordTitle')}
      aoVoltar={recuar}
      carga={carga}
      erro={t('fisioFicha.loadError')}
      semAcesso={t('fisioFicha.loadError')}
      depois={porGuardar && <NotaNova {...notaNova} />}
    >
      {({ ficha, notas }) => (
        <Pilha gap={12}>
          {!tecnico && (
            <Recado icon="alert-triangle" cor={AMBAR}>
              {t('fisioFicha.notVerified')}
            </Recado>
          )}
          <Recado icon="lock" cor={AZUL_VERDE}>
            {t('fisioFicha.healthNote')}
          </Recado>
          <Linha
            abre
            icon="clipboard-list"
            title={t('fisioFicha.plans')}
            subtitle={t('fisioFicha.plansSub')}
            onPress={() => abrir('fisio-planos', { atletaId, nome: ficha.atleta.nome })}
          />
          <Linha
            abre
            icon="book-2"
            title={t('fisioFicha.chatTitle')}
            subtitle={t('fisioFicha.chatSub')}
            onPress={() => abrir('chat-clinico', { atletaId, nome: ficha.atleta.nome })}
          />
          <Identificacao atleta={ficha.atleta} />
          <Corpo medicoes={ficha.medicoes} tecnico={tecnico} />
          <Resto>
            <Postura ficha={ficha} tecnico={tecnico} />
            <Notas notas={notas} carga={carga} />
            <NotaNova {...notaNova} />
            <Text letra="detalhe">{t('fisioFicha.footer')}</Text>
          </Resto>
        </Pilha>
      )}
    </EcraDoEducando>
  );
}

function Identificacao({ atleta }: { atleta: FichaFisio['atleta'] }) {
  const { t } = useI18n();
  const idade = idadeAnos(atleta.dataNascimento);
  const partes = [
    !Number.isNaN(idade) && t('fisioFicha.ageYears', { n: idade }),
    atleta.posicao && textoDaPosicao(atleta.posicao),
    atleta.sexo,
  ];
  return (
    <Seccao titulo={t('fisioFicha.secId')}>
      <Cartao gap={3}>
        <Text letra="titulo">{atleta.nome}</Text>
        <Text letra="nota">{partes.filter(Boolean).join(' · ') || '—'}</Text>
      </Cartao>
    </Seccao>
  );
}

function Corpo({ medicoes, tecnico }: { medicoes: FichaFisio['medicoes']; tecnico: boolean }) {
  const { t } = useI18n();
  const atual = (tipo: 'altura' | 'peso') => medicoes.findLast((m) => m.tipo === tipo)?.valor;
  const imc = imcDe(atual('altura'), atual('peso'))?.toFixed(1) ?? '—';
  const legendas = { altura: t('fisioFicha.height'), peso: t('fisioFicha.weight') };
  return (
    <Seccao titulo={t('fisioFicha.secGrowth')}>
      <Crescimento
        medicoes={medicoes}
        legendas={legendas}
        titulos={{
          altura: t('fisioFicha.overTime', { what: legendas.altura }),
          peso: t('fisioFicha.overTime', { what: legendas.peso }),
        }}
        semCurva={t('fisioFicha.notEnoughMeasurements')}
      >
        {tecnico && <Ladrilho legenda={t('fisioFicha.bmi')} valor={escreverNumero(imc)} />}
      </Crescimento>
    </Seccao>
  );
}

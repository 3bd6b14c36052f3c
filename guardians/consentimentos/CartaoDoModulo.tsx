import {
  apiDecidirConsentimento,
  apiRevogarConsentimento,
  type ConsentimentoModulo,
  type EstadoDoModulo,
} from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, confirmar, Fila, Label, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { primeiroNome } from '@/ui/iniciais';
import { AMBAR, CONTORNO_AMBAR } from '../cores';
import { PedirAoEncarregado } from './PedirAoEncarregado';
import { QuemAbriu } from './QuemAbriu';
import { Selo } from './Selo';
import { TextoDoModulo } from './TextoDoModulo';

const CINZENTO = '#8A93A0';
const COR_DO_ESTADO = {
  sem_texto: CINZENTO,
  por_responder: AMBAR,
  aceite: '#46BE71',
  recusado: CINZENTO,
  revogado: CINZENTO,
  caducado: AMBAR,
} as const satisfies Record<EstadoDoModulo, `#${string}`>;

interface Props {
  consentimento: ConsentimentoModulo;
  /** Its text is open; only then can it be answered. */
  aberto: boolean;
  aoAbrir: (aberto: boolean) => void;
  /** An answer, of this card or another one, is under way. */
  aFazer: boolean;
  agir: (pedir: (token: string) => Promise<unknown>) => void;
}

export function CartaoDoModulo({ consentimento: k, aberto, aoAbrir, aFazer, agir }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { atleta_id, atleta_nome, modulo, estado, texto } = k;
  const nome = primeiroNome(atleta_nome);
  const espera = estado === 'por_responder' || estado === 'caducado';
  const deOutro = estado === 'por_responder' && !k.pode_decidir;
  /** The school's own wording, or that for any other module. */
  const sobreOsDados = (oQue: 'recusar' | 'revogar') =>
    modulo === 'escolar'
      ? t(`escolar.${oQue}Txt`, { nome })
      : t(`escolar.${oQue}ModuloTxt`, { nome, modulo: k.modulo_nome });

  const decidir = (decisao: 'aceite' | 'recusado') => {
    if (texto) agir((token) => apiDecidirConsentimento(token, atleta_id, modulo, decisao, texto.id));
  };
  const recusar = () =>
    confirmar(t('escolar.recusarTitulo'), sobreOsDados('recusar'), {
      label: t('escolar.recusar'),
      onPress: () => decidir('recusado'),
    });
  const revogar = () =>
    confirmar(t('escolar.revogarTitulo'), sobreOsDados('revogar'), {
      label: t('escolar.revogar'),
      onPress: () => agir((token) => apiRevogarConsentimento(token, atleta_id, modulo)),
    });

  const nota = (dita: string) => (
    <Text letra="nota" style={{ fontStyle: 'italic' }}>
      {dita}
    </Text>
  );
  const porqueNao = () => {
    if (k.atleta_sem_conta) return t('escolar.semConta', { nome });
    return t(k.decide === 'atleta' ? 'escolar.naoPodesAtleta' : 'escolar.naoPodesEE');
  };
  const pergunta = () => {
    if (!k.pode_decidir) {
      return (
        <>
          {nota(porqueNao())}
          {k.decide === 'encarregado' && <PedirAoEncarregado />}
        </>
      );
    }
    if (!aberto) return nota(t('escolar.leiaPrimeiro'));
    return (
      <Fila>
        <PrimaryButton
          label={t('escolar.aceitar')}
          aFazer={aFazer}
          onPress={() => decidir('aceite')}
          style={{ flex: 1 }}
        />
        <SecondaryButton label={t('escolar.recusar')} disabled={aFazer} onPress={recusar} style={{ flex: 1 }} />
      </Fila>
    );
  };

  return (
    <Cartao gap={10} style={espera && CONTORNO_AMBAR}>
      <Pilha gap={2}>
        <Text role="heading" letra="cartao">
          {k.modulo_nome}
        </Text>
        <Text letra="nota">
          {[atleta_nome, k.clubes.length > 0 && t('escolar.pedidoPor', { clubes: k.clubes.join(', ') })]
            .filter(Boolean)
            .join(' · ')}
        </Text>
      </Pilha>
      <Selo cor={COR_DO_ESTADO[estado]} label={t(deOutro ? 'escolar.esperaOutro' : `escolar.estado_${estado}`)} />
      {estado === 'sem_texto' && <Text letra="nota">{t('escolar.semTexto')}</Text>}
      {texto && <TextoDoModulo texto={texto} aberto={aberto} aoAbrir={aoAbrir} />}
      {espera && texto && pergunta()}
      {estado === 'aceite' && (
        <Fila quebra>
          {modulo === 'escolar' && (
            <PrimaryButton
              icon="school"
              label={t('escolar.abrirEscolar')}
              onPress={() => abrir('escolar', { atletaId: atleta_id, nome: atleta_nome })}
              style={{ flexGrow: 1 }}
            />
          )}
          {k.pode_revogar && (
            <SecondaryButton
              cor="danger"
              label={t('escolar.revogar')}
              disabled={aFazer}
              onPress={revogar}
              style={{ flexGrow: 1 }}
            />
          )}
        </Fila>
      )}
      {k.historico.length > 0 && (
        <Pilha gap={4}>
          <Label>{t('escolar.historico')}</Label>
          {k.historico.map(({ id, decisao, por, papel, versao, em }) => (
            <Text key={id} letra="detalhe">
              {t('escolar.histLinha', {
                decisao: t(`escolar.hist_${decisao}`),
                por: por ?? t('escolar.alguem'),
                papel: t(`escolar.papel_${papel}`),
                v: versao ?? '—',
                data: diaMesAno(em),
              })}
            </Text>
          ))}
        </Pilha>
      )}
      {k.pode_revogar && <QuemAbriu atletaId={atleta_id} modulo={modulo} />}
    </Cartao>
  );
}

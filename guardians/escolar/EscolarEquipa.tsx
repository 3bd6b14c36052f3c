import { type AtletaNaEscola, apiEscolarTreinador, type TesteEscolar } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Aviso, Cartao, Fila, Icon, Label, Pilha, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { CONTORNO_AMBAR } from '../cores';
import { EcraDoEducando } from '../EcraDoEducando';
import { Descida } from './Descida';
import { notaTexto } from './regras';

/** How school goes for a coach's athletes, of those whose family allows it. */
export function EscolarEquipa() {
  const { t } = useI18n();
  const carga = useCarregar(['escolar-da-equipa'], ({ token }) => apiEscolarTreinador(token), { esquecer: true });
  return (
    <EcraDoEducando
      title={t('escolar.coachTitulo')}
      antes={
        <Text letra="nota" style={{ fontStyle: 'italic' }}>
          {t('escolar.coachRegisto')}
        </Text>
      }
      carga={carga}
      erro={t('escolar.erroLer')}
    >
      {({ atletas }) =>
        atletas.length ? (
          atletas.map((atleta) => <Atleta key={atleta.atleta_id} atleta={atleta} />)
        ) : (
          <Aviso texto={t('escolar.coachVazio')} />
        )
      }
    </EcraDoEducando>
  );
}

function Atleta({ atleta: { atleta_id, atleta_nome, alertas, proximos, recentes } }: { atleta: AtletaNaEscola }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  /** The date stands last and muted, in brackets, where it isn't what counts. */
  const seccao = (titulo: string, testes: TesteEscolar[], escrever: (teste: TesteEscolar) => string, comData = false) =>
    testes.length > 0 && (
      <Pilha gap={4}>
        <Label style={{ marginBottom: 0 }}>{titulo}</Label>
        {testes.map((teste) => (
          <Text key={teste.id} letra="nota" cor="text">
            {escrever(teste)}
            {comData && <Text cor="textMuted"> ({diaMesAno(teste.data)})</Text>}
          </Text>
        ))}
      </Pilha>
    );
  return (
    <Cartao
      gap={10}
      style={alertas.length > 0 && CONTORNO_AMBAR}
      onPress={() => abrir('escolar', { atletaId: atleta_id, nome: atleta_nome })}
    >
      <Fila>
        <Text letra="cartao" style={{ flex: 1 }}>
          {atleta_nome}
        </Text>
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Fila>
      {alertas.map((alerta) => (
        <Descida key={alerta.disciplina} alerta={alerta} />
      ))}
      {!alertas.length && !proximos.length && !recentes.length && <Text letra="nota">{t('escolar.semTestes')}</Text>}
      {seccao(t('escolar.coachProximos'), proximos, ({ data, disciplina }) => `${diaMesAno(data)} · ${disciplina}`)}
      {seccao(t('escolar.coachRecentes'), recentes, (teste) => `${teste.disciplina} · ${notaTexto(teste) ?? ''}`, true)}
    </Cartao>
  );
}
